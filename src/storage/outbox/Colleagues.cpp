#include "storage/outbox/Colleagues.h"

#include "core/tools/TaskHost.h"

static Task raiseLater(Event<QString> &event, QString text)
{
    co_await nextFrame();
    event.raise(text);
}

void Colleagues::tell(const QString &text) { TaskHost::Instance()->start(raiseLater(told, text)); }
void Colleagues::notice(const QString &text) { TaskHost::Instance()->start(raiseLater(noticed, text)); }
