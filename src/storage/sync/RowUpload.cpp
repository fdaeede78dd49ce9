/*
 * Sends the waiting entries of one record class and moves the session's progress along. run() asks
 * Sending for the due entries and send() goes through them, giving Sending this object as its
 * OutboxConnection for photos, the upload itself and downloads of others' changes. Such a download
 * may create further entries, so run() asks again until nothing untried is left. A SyncFailure
 * ends one entry, a SyncEnd the whole run.
 */
#include "storage/sync/RowUpload.h"

#include "core/net/ServerCommunicator.h"
#include "storage/outbox/JsonParts.h"
#include "storage/outbox/Outbox.h"
#include "storage/outbox/Sending.h"
#include "storage/schema/SyncHooks.h"
#include "storage/schema/TableMarkers.h"
#include "storage/sync/AcceptedPhotos.h"
#include "storage/sync/SyncForm.h"
#include "storage/sync/SyncNames.h"

#include <QScopeGuard>

Task RowUpload::run()
{
    const auto *photos = m_type.marker<IUploadPic>();
    // A guard, so that the batch is also finished on the early return and when a SyncEnd leaves
    // the loop.
    const auto finish = qScopeGuard([photos] {
        if (photos)
            photos->BatchFinished();
    });
    const auto due = [this] { return Sending(m_session.database()).due(m_type); };
    QStringList next = due();
    // With nothing to send, the progress isn't halved, and the download keeps the table's whole
    // range.
    if (next.isEmpty())
        co_return;
    // The second half of the progress is for the download.
    const float begin = m_session.tableBegin, share = m_session.tableShare / 2;
    // An entry that failed may still be due; without this set the loop could send it again without
    // end.
    QSet<QString> tried;
    while (!next.isEmpty()) {
        co_await send(next);
        tried.unite(QSet<QString>(next.begin(), next.end()));
        next = due(); // the download may have created other entries
        next.removeIf([&](const QString &UUID) { return tried.contains(UUID); });
    }
    m_session.unplaced.tell(m_session.database());
    m_session.requestShare = 0;
    m_session.tableBegin = begin + share;
    m_session.tableShare = share;
}

Task RowUpload::send(QStringList due)
{
    const float begin = m_session.tableBegin, share = m_session.tableShare / 2;
    for (qsizetype i = 0; i < due.size(); ++i) {
        // With tableBegin 0.2, tableShare 0.4 and four entries, share is 0.2: the entries start at
        // 0.2, 0.25, 0.3 and 0.35, and each has 0.05 for its requests.
        m_session.showProgress("[[正在傳送第{0}/{1}筆]]", begin + share * float(i) / float(due.size()),
                               {i + 1, due.size()});
        m_session.requestShare = share / float(due.size());
        const auto attempt = m_session.attempt(due[i]);
        try {
            Sending sending(m_session.database());
            co_await sending.send(due[i], m_type, *this);
        } catch (const SyncEnd &) {
            // Passed on to end the run, whereas the handlers below let the next entry have its
            // turn.
            throw;
        } catch (const SyncFailure &) {
        } catch (const std::exception &error) {
            m_session.fail(error, SyncSession::sendFailed);
        }
    }
}

Task RowUpload::pull(bool evenIfRecent)
{
    if (!evenIfRecent && m_lastPull && m_lastPull->isRecent())
        co_return;
    // A download that has failed isn't tried again by this object, so later entries that need one
    // fail at once.
    if (m_pullFailed)
        throw SyncFailure("Changes by others couldn't be downloaded");
    m_pullFailed = true; // unless m_pull() returns
    co_await m_pull();
    m_pullFailed = false;
    m_lastPull = PullTime();
}

TaskOf<bool> RowUpload::sendPhotos(const DB_NewData *entry, DB_TableBase &record)
{
    const auto *photos = m_type.marker<IUploadPic>();
    // A class without the IUploadPic marker has no photos to send, which counts as success.
    co_return !photos || co_await photos->UploadPic(record, m_session, entry);
}

TaskOf<std::shared_ptr<DB_TableBase>> RowUpload::send(const DB_TableBase &record)
{
    Tovrin::ServerCommunicator request = m_session.request(m_session->remote_sync_controller + "/api-upload");
    request.AddPostForm("table", SyncNames::server(m_type));
    SyncForm::add(request, SyncNames::prefix(m_type), record, SyncForm::LeaveOutEmpty);
    co_await m_session.send(request, SyncSession::sendFailed);
    if (!request.Success || !SyncForm::isAccepted(request)) {
        m_session.failToSend(request);
        co_return nullptr;
    }
    acceptedAny = true;
    const std::shared_ptr<DB_TableBase> row = SyncForm::rowIn(request, m_type);
    AcceptedPhotos(m_session).accept(record, *row);
    co_return row;
}

void RowUpload::noteUnplaced(const DB_NewData &entry)
{
    QStringList photos;
    const auto record = entry.Record(m_type);
    for (const FieldInfo &column : m_type.fields) {
        if (column.marker<TableMarkers::Parts>())
            photos += JsonParts::unplaced(column.value<QString>(record.get()));
    }
    m_session.unplaced.add(entry, Outbox(m_session.database()).subject(m_type, entry), photos);
}
