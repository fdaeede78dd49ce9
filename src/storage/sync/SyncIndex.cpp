/*
 * Asks for the figures of several tables in one request and returns them under the table names in
 * the answer. An unsuccessful request or an answer without values is first reported to the session
 * and then thrown, so the caller gets either a map or an exception.
 */
#include "storage/sync/SyncIndex.h"

#include "core/net/ServerCommunicator.h"
#include "platform/data/Reflect.h"
#include "storage/sync/SyncNames.h"

REFLECT(SyncTimeCount)
REFLECT(SyncTimeCount::SynctimeData)

TaskOf<TextMap<SyncIndex::Figures>> SyncIndex::ask(SyncSession &session, Database::Schemes tables)
{
    Tovrin::ServerCommunicator request =
        session.request(session->remote_sync_controller + "/api-get-synctime");
    request.IsReadOnly = true;
    request.AddPostForm("comid", session->workplace.community);
    for (const RecordType *table : tables)
        request.AddPostForm("tables[]", SyncNames::server(*table));
    co_await session.send(request, SyncSession::readFailed);
    if (request.Success) {
        const auto answer = Tovrin::J_ServerResponseBase_Convert::To<SyncTimeCount>(request.JsonOut);
        if (answer.values) {
            TextMap<Figures> known;
            for (const auto &[table, figures] : *answer.values) {
                // A table with a negative count is left out, whereas 0 is a valid count.
                if (figures.totalcount >= 0)
                    known.insert(table, figures);
            }
            co_return known;
        }
    }
    session.fail(SyncSession::readFailed);
    throw SyncFailure("No figures");
}
