#include "storage/sync/ReportUpload.h"

#include "core/net/ServerCommunicator.h"
#include "storage/outbox/BlockedWork.h"
#include "storage/outbox/Outbox.h"
#include "storage/outbox/Saving.h"
#include "storage/outbox/Sending.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/JsonColumn.h"
#include "storage/records/PhotoColumn.h"
#include "storage/records/PhotoFiles.h"
#include "storage/sqlite/Transaction.h"
#include "storage/sync/PhotoUpload.h"
#include "storage/sync/SyncForm.h"
#include "storage/sync/TableSync.h"

Task ReportUpload::run()
{
    const QStringList due = Sending(m_session.database()).due(recordType<DB_Rsc_Post_NewPost>());
    for (qsizetype i = 0; i < due.size(); ++i) {
        const auto attempt = m_session.attempt(due[i]);
        try {
            co_await pullReports(due[i]);
            co_await send(due[i], int(i), int(due.size()));
        } catch (const SyncFailure &) { // it isn't sent without the latest changes by others
        }
    }
    co_await nextFrame();
}

static std::shared_ptr<DB_Rsc_Post_NewPost> postIn(const DB_NewData &entry)
{
    return std::static_pointer_cast<DB_Rsc_Post_NewPost>(entry.Record(recordType<DB_Rsc_Post_NewPost>()));
}

// Others may have deleted the report that a reply belongs to. If a report was sent before, the server may
// have stored it, and others may have taken it up.
Task ReportUpload::pullReports(QString UUID)
{
    const Outbox outbox(m_session.database());
    const auto entry = outbox.find(UUID);
    const auto post = entry ? postIn(*entry) : nullptr;
    if (!post || (post->reply_to.isEmpty() && !outbox.editOf(UUID)))
        co_return;
    TableSync reports(m_session, recordType<DB_Rsc_Post>());
    co_await reports.pull();
}

// Returns the current entry of a report or reply. Null if it was a reply that only consisted of such photos.
std::shared_ptr<DB_NewData> ReportUpload::withoutLostPhotos(const DB_NewData &entry) const
{
    const auto &type = recordType<DB_Rsc_Post_NewPost>();
    Outbox outbox(m_session.database());
    Transaction together(m_session->connection());
    PhotoUpload photos(m_session, entry, type, "pics");
    photos.dropLost();
    auto now = outbox.find(entry.UUID2);
    const auto post = postIn(*now);
    const bool isEmpty = !post->reply_to.isEmpty() && post->f_content.isEmpty() &&
                         PhotoColumn(post->pics).names().join("").isEmpty();
    if (now->Content != entry.Content && isEmpty) {
        outbox.drop(*now);
        now.reset();
    }
    together.commit();
    return now;
}

static void fill(Tovrin::ServerCommunicator &request, const DB_TableBase &record)
{
    for (const FieldInfo &field : record.ownType().fields) {
        if (!field.marker<TableMarkers::DoPictureUpload>())
            continue;
        for (const QString &path : JsonColumn::list<QString>(field.value<QString>(&record))) {
            if (PhotoFiles::canSend(path))
                request.AddFile("RscPost[pics][]", path);
        }
    }
    SyncForm::add(request, "RscPost", record, SyncForm::SendEmpty);
}

// Returns the row of a report that the server has stored, although the response was lost, and that others
// have taken up since: sent again, it would overwrite their work. Null if the report must be sent, also
// because the server lacks some of its photos.
std::shared_ptr<DB_Rsc_Post> ReportUpload::takenUp(const DB_NewData &entry) const
{
    const auto edit = Outbox(m_session.database()).editOf(entry.UUID2);
    const bool wasSent = edit && edit->Tried == entry.Content;
    const auto row = wasSent ? m_session->Find<DB_Rsc_Post>("uuidx", entry.UUID2) : nullptr;
    if (!row || !row->IsTakenUp())
        return nullptr;
    const auto count = [](const PhotoColumn &photos) {
        return std::ranges::count_if(photos.names(), [](const QString &name) { return !name.isEmpty(); });
    };
    const bool isWhole = count(PhotoColumn(row->extra, "f_pics")) >= count(PhotoColumn(postIn(entry)->pics));
    return isWhole ? row : nullptr;
}

Task ReportUpload::send(QString UUID, int index, int count, int repeats)
{
    const auto &type = recordType<DB_Rsc_Post_NewPost>();
    auto entry = Outbox(m_session.database()).find(UUID);
    if (!entry || BlockedWork(m_session.database()).block(type, *entry))
        co_return;
    if (const auto row = takenUp(*entry))
        co_return accept(*entry, row);
    entry = withoutLostPhotos(*entry);
    if (!entry)
        co_return;
    const bool isReport = postIn(*entry)->reply_to.isEmpty();
    if (isReport)
        Sending(m_session.database()).noteSending(type, *entry);
    m_session.showProgress("[[正在上傳新提報，這可能會花一些時間]]...", float(index) / float(count));
    Tovrin::ServerCommunicator request =
        m_session.request(m_session->remote_sync_controller + "/api-create-rsc-post");
    request.RepeatsLate = !isReport; // the next synchronisation looks first whether others have taken it up
    fill(request, *entry->Record(type));
    const bool isAccepted = co_await m_session.post(request, 1 / float(count));
    if (request.BrokeOff && repeats > 0) {
        // An earlier attempt may have arrived, and others may have taken the report up since.
        co_await pullReports(UUID);
        co_return co_await send(UUID, index, count, repeats - 1);
    }
    if (!isAccepted || !request.Success)
        co_return m_session.failToSend(request);
    accept(*entry,
           std::static_pointer_cast<DB_Rsc_Post>(SyncForm::rowIn(request, recordType<DB_Rsc_Post>())));
}

void ReportUpload::accept(const DB_NewData &sent, const std::shared_ptr<DB_Rsc_Post> &row) const
{
    Transaction together(m_session->connection());
    // The author has deleted it while it was being sent. If an earlier attempt had arrived without a
    // response, the row may already be here. It was then deleted as well, or they still see it.
    const bool isDeleted = !Outbox(m_session.database()).find(sent.UUID2) && row->id != 0 &&
                           !m_session->Find<DB_Rsc_Post>("id", row->id);
    const bool isReport = postIn(sent)->reply_to.isEmpty();
    Sending(m_session.database()).accept(sent, recordType<DB_Rsc_Post>(), row.get(), isReport);
    if (isDeleted) {
        Saving(m_session.database()).addRow(*row);
        row->is_del = 1;
        Saving(m_session.database()).saveAfter(sent, *row);
    }
    together.commit();
}
