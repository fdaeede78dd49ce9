#include "storage/outbox/Colleagues.h"

#include "core/tools/TaskHost.h"

static Task tellLater(QString text)
{
    co_await nextFrame();
    Colleagues::told.raise(text);
}

void Colleagues::tell(const QString &text) { TaskHost::Instance()->start(tellLater(text)); }
