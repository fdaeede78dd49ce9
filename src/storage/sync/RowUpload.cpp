#include "storage/sync/RowUpload.h"

#include "core/net/ServerCommunicator.h"
#include "core/tools/Debug2.h"
#include "storage/schema/SyncSteps.h"
#include "storage/sqlite/Transaction.h"
#include "storage/sync/SyncForm.h"
#include "storage/sync/SyncNames.h"

#include <QScopeGuard>

Task RowUpload::run()
{
    const auto *photos = m_type.marker<IUploadPic>();
    const auto finish = qScopeGuard([photos] {
        if (photos)
            photos->BatchFinished();
    });
    const QStringList waiting = SyncOutbox(m_session.database()).waiting(m_type);
    if (waiting.isEmpty())
        co_return;
    // The other half is for what comes back.
    const float begin = m_session.tableBegin, share = m_session.tableShare / 2;
    for (qsizetype i = 0; i < waiting.size(); ++i) {
        m_session.tell("[[正在傳送第{0}/{1}筆]]", begin + share * float(i) / float(waiting.size()),
                       {i + 1, waiting.size()});
        m_session.requestShare = share / float(waiting.size());
        try {
            co_await send(waiting[i]);
        } catch (const SyncEnd &) {
            throw;
        } catch (const SyncFailure &) {
        } catch (const std::exception &error) {
            m_session.fail(error, SyncSession::sendFailed);
        }
    }
    m_session.requestShare = 0;
    m_session.tableBegin = begin + share;
    m_session.tableShare = share;
}

Task RowUpload::send(QString UUID)
{
    std::shared_ptr<DB_NewData> entry = SyncOutbox(m_session.database()).find(UUID);
    if (!entry)
        co_return;
    std::shared_ptr<void> record = entry->Record(m_type);
    if (!record) { // it stays, as somebody may be able to read it
        m_session.fail(SyncSession::sendFailed);
        co_return;
    }
    if (m_type.marker<IUploadPic>())
        co_await sendPhotos(&entry, &record);
    if (!entry)
        co_return;
    Tovrin::ServerCommunicator request = m_session.request(m_session->remote_sync_controller + "/api-upload");
    request.AddPostForm("table", SyncNames::server(m_type));
    SyncForm::add(request, SyncNames::prefix(m_type), m_type, record.get(), SyncForm::LeaveOutEmpty);
    SyncOutbox(m_session.database()).noteSending(m_type, record.get());
    co_await m_session.send(request, SyncSession::sendFailed);
    if (!request.Success || !SyncForm::isAccepted(request)) {
        m_session.fail(SyncSession::sendFailed);
        co_return;
    }
    accept(*entry, record.get(), request);
}

// Leaves the entry as it is after its photos were sent, or none if that failed. What is saved meanwhile may
// bring new photos.
Task RowUpload::sendPhotos(std::shared_ptr<DB_NewData> *entry, std::shared_ptr<void> *record)
{
    for (QString sent; *entry && (*entry)->Content != sent;) {
        sent = (*entry)->Content;
        *record = (*entry)->Record(m_type);
        const bool success =
            co_await m_type.marker<IUploadPic>()->UploadPic(record->get(), m_session, entry->get());
        *entry = success ? SyncOutbox(m_session.database()).find((*entry)->UUID2) : nullptr;
    }
}

void RowUpload::accept(const DB_NewData &entry, const void *record, const Tovrin::ServerCommunicator &request)
{
    Transaction together(m_session->connection());
    const std::shared_ptr<void> row = SyncForm::rowIn(request, m_type);
    if (const auto *late = m_type.marker<ILateUploadPic>()) {
        if (!late->LateUploadPic(record, row.get(), entry, m_session.database())) {
            m_session.fail(SyncSession::sendFailed);
            return;
        }
        followed = &late->Table();
    }
    SyncOutbox(m_session.database()).accept(entry, m_type, row.get());
    together.commit();
    sentAny = true;
}
