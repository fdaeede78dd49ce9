/*
 * Delivers messages as events one frame after the call, through small coroutines that TaskHost
 * runs. A message for the current user goes straight to its event, while one about blocked work is
 * first written to the database and then announced.
 */
#include "storage/outbox/WorkMessages.h"

#include "core/signin/OAuthController.h"
#include "core/tools/TaskHost.h"
#include "platform/data/UUID.h"
#include "storage/database/DB_Notice.h"
#include "storage/database/Database.h"

// Both texts are taken by value: the coroutine outlives its caller, so references would dangle
// after the wait.
static Task raiseArrived(QString account, QString text)
{
    co_await nextFrame();
    if (OAuthController::User().account == account) // another user may have signed in
        WorkMessages::arrived.raise(text);
}

static Task raiseSaved(QString text)
{
    co_await nextFrame();
    WorkMessages::saved.raise(text);
}

void WorkMessages::show(const QString &text)
{
    // The account is read now, so that the check in the next frame can notice a change of user.
    TaskHost::Instance()->start(raiseArrived(OAuthController::User().account, text));
}

void WorkMessages::save(Database &database, const QString &account, const QString &text, const QString &entry,
                        bool DB_Notice::*reason)
{
    DB_Notice notice;
    notice.UUID = notice.UUID2 = newUUID();
    notice.Account = account;
    notice.Text = text;
    notice.Entry = entry;
    if (reason)
        notice.*reason = true;
    database.connection().InsertOrReplace(notice);
    TaskHost::Instance()->start(raiseSaved(text));
}

void WorkMessages::change(Database &database, const DB_Notice &notice, const QString &text)
{
    database.Execute({R"(update "DB_Notice" set "Text" = ? where "UUID2" = ?)", {text, notice.UUID2}});
    TaskHost::Instance()->start(raiseSaved(text));
}
