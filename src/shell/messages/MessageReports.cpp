#include "shell/messages/MessageReports.h"

#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/LO_Param.h"
#include "storage/sync/LoadingSignals.h"
#include "storage/sync/SyncRun.h"

static const QString parameter = "newest message about a report";

void MessageReports::expect(Database &database, const QString &message)
{
    LO_Param newest;
    newest.pk = parameter;
    newest.value = message;
    database.PutItem(newest);
}

bool MessageReports::areDue(Database &database) { return bool(database.Find<LO_Param>("pk", parameter)); }

TaskOf<bool> MessageReports::download(std::shared_ptr<Database> database, Database::Schemes tables)
{
    const bool wereDue = areDue(*database);
    const bool isHeard = co_await database->waitForRun();
    if (!isHeard)
        LoadingSignals::failWithoutServer();
    if (!isHeard || database->isClosed())
        co_return false;
    // Another message may arrive during the download, and its report isn't included then.
    const auto newest = database->Find<LO_Param>("pk", parameter);
    if (wereDue && !newest)
        co_return true;
    // The server may always fail for another table, such as the one of journals.
    const SyncRun::Result result =
        co_await SyncRun::run(database, std::move(tables), {}, &recordType<DB_Rsc_Post>());
    if (result != SyncRun::Result::Complete || database->isClosed())
        co_return false;
    if (newest)
        database->Execute(
            {R"(delete from "LO_Param" where "pk" = ? and "value" = ?)", {parameter, newest->value}});
    co_return true;
}
