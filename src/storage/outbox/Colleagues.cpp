#include "storage/outbox/Colleagues.h"

#include "core/signin/OAuthController.h"
#include "core/tools/TaskHost.h"

static Task tellLater(QString account, QString text)
{
    co_await nextFrame();
    if (OAuthController::User().account == account) // another user may have signed in
        Colleagues::told.raise(text);
}

static Task noticeLater(QString text)
{
    co_await nextFrame();
    Colleagues::noticed.raise(text);
}

void Colleagues::tell(const QString &text)
{
    TaskHost::Instance()->start(tellLater(OAuthController::User().account, text));
}

void Colleagues::notice(const QString &text) { TaskHost::Instance()->start(noticeLater(text)); }
