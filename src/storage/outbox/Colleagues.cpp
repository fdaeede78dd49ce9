/*
 * Announces messages through events that are raised from tasks on TaskHost. Each task waits for
 * one frame before it raises its event, so the caller's code runs on first.
 */
#include "storage/outbox/Colleagues.h"

#include "core/signin/OAuthController.h"
#include "core/tools/TaskHost.h"
#include "platform/data/UUID.h"
#include "storage/database/DB_Notice.h"
#include "storage/database/Database.h"

// The parameters are values, because the coroutine resumes after the caller's references may have
// ended.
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

void Colleagues::notice(Database &database, const QString &account, const QString &text, const QString &entry)
{
    DB_Notice notice;
    notice.UUID = notice.UUID2 = newUUID();
    notice.Account = account;
    notice.Text = text;
    notice.Entry = entry;
    // The row is written before the event is scheduled, so a listener can find it in the table.
    database.connection().InsertOrReplace(recordType<DB_Notice>(), &notice);
    Colleagues::notice(text);
}
