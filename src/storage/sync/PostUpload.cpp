/*
 * Sends waiting reports, replies and photos to the server, one outbox entry at a time. reports()
 * and photos() each describe their kind of entry in a Way, which contains the record type, route,
 * form function and table, and pass it to the common send(). Before that, changes by others are
 * downloaded where they matter: for a reply its report, for a photo the places that are still
 * free. All steps look up an entry by its key again, because the user can change or remove it
 * while a request is running. m_failed holds back later changes of a photo place after one has
 * failed.
 */
#include "storage/sync/PostUpload.h"

#include "core/net/ServerCommunicator.h"
#include "core/signin/OAuthController.h"
#include "platform/data/WholeFile.h"
#include "storage/outbox/BlockedWork.h"
#include "storage/outbox/Outbox.h"
#include "storage/outbox/Saving.h"
#include "storage/outbox/Sending.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Pic_NewPost.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/DB_Facility_Pic_NewPost.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/JsonColumn.h"
#include "storage/records/PhotoColumn.h"
#include "storage/records/PhotoFiles.h"
#include "storage/records/WaitingPhotos.h"
#include "storage/sqlite/Transaction.h"
#include "storage/sync/PhotoTargets.h"
#include "storage/sync/PhotoUpload.h"
#include "storage/sync/SyncForm.h"
#include "storage/sync/TableSync.h"
#include "storage/sync/WatchedPhotos.h"

using Tovrin::ServerCommunicator;

namespace {

// `record` must be a DB_Rsc_Post_NewPost, as the fields are read from it without a check. This
// holds because each Way pairs a type with its own function.
void addReport(ServerCommunicator &request, const void *record)
{
    const auto &type = recordType<DB_Rsc_Post_NewPost>();
    for (const FieldInfo &field : type.fields) {
        if (!field.marker<TableMarkers::DoPictureUpload>())
            continue;
        // A marked column contains a JSON list of paths. Files that can't be sent are left out,
        // and the rest of the report is still sent.
        for (const QString &path : JsonColumn::list<QString>(field.value<QString>(record))) {
            if (PhotoFiles::canSend(path))
                request.AddFile("RscPost[pics][]", path);
        }
    }
    SyncForm::add(request, "RscPost", type, record, SyncForm::SendEmpty);
}

void addFacilityPhoto(ServerCommunicator &request, const void *record)
{
    const auto &photo = *static_cast<const DB_Facility_Pic_NewPost *>(record);
    request.AddPostForm("comid", photo.comid);
    request.AddPostForm("equips", photo.seq);
    request.AddPostForm("ausername", photo.ausername);
    request.AddPostForm("act", photo.act);
    request.AddPostForm("picnum", photo.I);
    // Without "add", the place and the account are enough, and no picture is attached.
    if (photo.act.compare(u"add", Qt::CaseInsensitive) != 0)
        return;
    request.AddPostForm("base64", QString::fromLatin1(photo.upload_img.toBase64()));
    // Depends on the key that send() writes into the record, not on the one saved in it.
    request.AddPostForm("fname", WaitingPhotos::fileOf(photo.UUID));
}

void addAssetPhoto(ServerCommunicator &request, const void *record)
{
    const auto &photo = *static_cast<const DB_Asset_Pic_NewPost *>(record);
    request.AddPostForm("comid", photo.comid);
    request.AddPostForm("companyid", photo.companyid);
    request.AddPostForm("folder", photo.folder);
    request.AddFile("file", photo.filename, photo.upload_img);
}

// The photo place that a record changes. Changes of the same place must be sent in order.
QString placeOf(const RecordType &type, const void *record)
{
    // Reports don't compete for a place. The empty text is never put into m_failed, so a failed
    // report doesn't hold back others.
    if (&type == &recordType<DB_Rsc_Post_NewPost>())
        return {};
    if (&type == &recordType<DB_Facility_Pic_NewPost>()) {
        const auto &photo = *static_cast<const DB_Facility_Pic_NewPost *>(record);
        return photo.seq + '/' + photo.I;
    }
    const auto &photo = *static_cast<const DB_Asset_Pic_NewPost *>(record);
    return photo.folder + '/' + QString::number(photo.item);
}

// Returns false if the item was deleted meanwhile.
template<class Item>
bool setPhoto(Database &database, QString Item::*column, const DB_NewData &entry,
              const DB_Asset_Pic_NewPost &photo)
{
    // Looks for the current row, so that other changes made to the item in the meantime are kept.
    // The caller opens the transaction.
    const auto item = database.Find<Item>("id", photo.item);
    if (!item)
        return false;
    (*item).*column = photo.filename;
    Saving(database).saveAfter(entry, recordType<Item>(), item.get());
    return true;
}

} // namespace

Task PostUpload::reports()
{
    const Way way{recordType<DB_Rsc_Post_NewPost>(),
                  m_session->remote_sync_controller + "/api-create-rsc-post",
                  "[[正在上傳新提報，這可能會花一些時間]]...", addReport, &recordType<DB_Rsc_Post>()};
    const QStringList due = Sending(m_session.database()).due(way.type);
    for (qsizetype i = 0; i < due.size(); ++i) {
        // The failure is caught inside the loop, so it only skips this entry and the next ones are
        // still tried.
        try {
            co_await pullReports(due[i]);
            co_await send(way, due[i], {}, int(i), int(due.size()));
        } catch (const SyncFailure &) { // a reply isn't sent without the latest changes by others
        }
    }
    co_await nextFrame();
}

// Others may have deleted the report that a reply belongs to.
Task PostUpload::pullReports(QString UUID)
{
    const auto entry = Outbox(m_session.database()).find(UUID);
    const auto post = entry ? entry->Record(recordType<DB_Rsc_Post_NewPost>()) : nullptr;
    // Only a reply depends on a report that others may have deleted. A new report, or an entry
    // that is gone, needs no download.
    if (!post || static_cast<const DB_Rsc_Post_NewPost *>(post.get())->reply_to.isEmpty())
        co_return;
    TableSync reports(m_session, recordType<DB_Rsc_Post>());
    co_await reports.pull();
}

Task PostUpload::photos()
{
    const QString progress = "[[正在上傳圖片，這可能會花一些時間]]...";
    // The tables of the session decide which photos are sent: those of facilities if their entry
    // type is among them, otherwise those of assets and consumables.
    const bool isRepair = std::ranges::find(m_session->Tables, &recordType<DB_Facility_Pic_NewPost>()) !=
                          m_session->Tables.end();
    // Stock photos have no table here, which makes send() save the name in the item's row instead
    // of storing a row from the response.
    const Way way = isRepair ? Way{recordType<DB_Facility_Pic_NewPost>(), "v1/image/api-upload-facility",
                                   progress, addFacilityPhoto, &recordType<DB_Facility_Pic>()}
                             : Way{recordType<DB_Asset_Pic_NewPost>(), "v1/sync/api-upload-picture", progress,
                                   addAssetPhoto, nullptr};
    QStringList due = Sending(m_session.database()).due(way.type);
    if (isRepair)
        co_await WatchedPhotos(m_session).deleteEarlier();
    // Moves all pictures before the first upload, and waits for a frame after each one that was
    // moved.
    for (const QString &key : std::as_const(due)) {
        if (moveToFile(way.type, key))
            co_await nextFrame();
    }
    const int all = int(due.size());
    PhotoTargets targets(m_session);
    try {
        while (!due.isEmpty()) {
            const PhotoPlaces::Target target = co_await targets.next(due);
            // The key is removed before the outcome is known, so each entry is tried at most once
            // per run and the loop ends even if all of them fail.
            due.removeOne(target.change.key);
            const auto place = take(way.type, target);
            if (!place)
                continue;
            // Counts the entries handled before this one. With 5 entries and 3 left after the
            // removal, the index is 5 - 3 - 1 = 1, the second one.
            const int index = all - int(due.size()) - 1;
            if (co_await send(way, target.change.key, place, index, all))
                co_await targets.receive(target.change, *place);
        }
    } catch (const SyncFailure &) { // photos aren't sent without the latest changes by others
    }
    // Also reached after a SyncFailure, so entries found to have no place before it are still
    // reported.
    m_session.unplaced.tell(m_session->workplace.account);
    co_await nextFrame();
}

// Returns the place for a photo, or nullopt if it can't or needn't be sent now. In that case, the entry was
// blocked or dropped, or it waits for a free place.
std::optional<int> PostUpload::take(const RecordType &type, const PhotoPlaces::Target &target)
{
    Outbox outbox(m_session.database());
    const auto entry = outbox.find(target.change.key);
    // The entry can have disappeared during the download in next(), so it is looked up again
    // before it is used.
    if (!entry || BlockedWork(m_session.database()).block(type, *entry))
        return {};
    // The normal case: there is a place, and the server doesn't have this change yet. For example,
    // place 3 is returned as it is, and photos() continues with the upload.
    if (target.place > 0 && !target.isThere)
        return target.place;
    if (target.isThere && &type == &recordType<DB_Facility_Pic_NewPost>())
        WatchedPhotos(m_session).add(*entry, target.place); // the response was lost
    // A photo that is already there, or a removal without a place to clear, leaves nothing to
    // send. A new photo without a place keeps its entry and is only noted in `unplaced`.
    if (target.isThere || target.change.removes)
        outbox.drop(*entry);
    else
        m_session.unplaced.add(*entry, outbox.subject(type, *entry));
    return {};
}

// Earlier versions saved each photo in its entries. Moves it to a file, because long entries stop the app,
// and would have to be kept for some minutes after they were sent. False if there is nothing to move.
bool PostUpload::moveToFile(const RecordType &type, const QString &UUID) const
{
    const auto entry = m_session->Find<DB_NewData>("UUID2", UUID);
    // The path of the file is derived from the key, so entries with older keys keep their picture
    // inside.
    const auto record = entry && WaitingPhotos::isAddress(UUID) ? entry->Record(type) : nullptr;
    // `photo` refers to the column inside the record, so that emptying it below changes the
    // record. `none` only gives the reference a target if there is no record.
    QByteArray none, &photo = record ? type.field(u"upload_img")->value<QByteArray>(record.get()) : none;
    // The file must be written before the column is emptied. If saving fails, the entry still
    // contains the picture.
    if (photo.isEmpty() || !PhotoFiles::save(WaitingPhotos::pathOf(UUID), photo))
        return false;
    photo = QByteArray();
    entry->SetRecord(type, record.get());
    // Writes only the content, so the other columns of the entry keep what they have in the
    // database.
    m_session->Execute(
        {R"(update "DB_NewData" set "Content" = ? where "UUID2" = ?)", {entry->Content, UUID}});
    return true;
}

// Reads the photo from its file, unless the entry contains it. False if it can't be sent.
bool PostUpload::readPhoto(const RecordType &type, void *record, const DB_NewData &entry) const
{
    auto &photo = type.field(u"upload_img")->value<QByteArray>(record);
    // Nothing has to be read if the entry contains the picture, if its key is an older one without
    // a file, or if it removes a photo.
    if (!photo.isEmpty() || !WaitingPhotos::isAddress(entry.UUID2) ||
        WaitingPhotos::changeOf(entry.UUID2).removes)
        return true;
    const QString path = WaitingPhotos::pathOf(entry.UUID2);
    if (!PhotoFiles::canSend(path)) {
        PhotoUpload::drop(m_session.database(), entry, type, path);
        return false;
    }
    // Only fills the record in memory, and the saved entry stays small. If the file exists but
    // can't be read, the upload fails and the entry isn't dropped.
    photo = WholeFile::read(path).value_or(QByteArray());
    if (photo.isEmpty())
        m_session.fail(SyncSession::sendFailed);
    return !photo.isEmpty();
}

// Returns the current entry of a report or reply. Null if it was a reply that only consisted of such photos.
std::shared_ptr<DB_NewData> PostUpload::withoutLostPhotos(const DB_NewData &entry) const
{
    const auto &type = recordType<DB_Rsc_Post_NewPost>();
    Outbox outbox(m_session.database());
    Transaction together(m_session->connection());
    PhotoUpload photos(m_session, entry, type, "pics");
    photos.dropLost();
    // dropLost() changes the saved entry and not the one passed in, so it is read again.
    auto now = outbox.find(entry.UUID2);
    const auto post = std::static_pointer_cast<DB_Rsc_Post_NewPost>(now->Record(type));
    // Only a reply can count as empty: it has no text, and no photo names are left. A report is
    // kept even without photos.
    const bool isEmpty = !post->reply_to.isEmpty() && post->f_content.isEmpty() &&
                         PhotoColumn(post->pics).names().join("").isEmpty();
    // The content differs only if something was changed since the entry was read. A reply without
    // text whose single photo is lost is dropped here, while one that dropLost() left alone is
    // still sent.
    if (now->Content != entry.Content && isEmpty) {
        outbox.drop(*now);
        now.reset();
    }
    together.commit();
    return now;
}

// `place` is empty for reports and replies, which skips the steps for photos. The result is true
// only if the server has accepted the entry.
TaskOf<bool> PostUpload::send(Way way, QString UUID, std::optional<int> place, int index, int count)
{
    Outbox outbox(m_session.database());
    auto entry = outbox.find(UUID);
    if (!entry || BlockedWork(m_session.database()).block(way.type, *entry))
        co_return false;
    // Record types are compared by address, as recordType() returns the same object for a class
    // each time.
    if (&way.type == &recordType<DB_Rsc_Post_NewPost>())
        entry = withoutLostPhotos(*entry);
    if (!entry)
        co_return false;
    const std::shared_ptr<void> record = entry->Record(way.type);
    if (place && WaitingPhotos::isAddress(UUID) && &way.type == &recordType<DB_Facility_Pic_NewPost>()) {
        auto &photo = *static_cast<DB_Facility_Pic_NewPost *>(record.get());
        // Others may have taken the chosen place, so the one found by PhotoTargets is sent. The
        // saved entry keeps the user's choice.
        photo.I = QString::number(*place);
        photo.UUID = UUID; // the record has an earlier one if it is sent again
    }
    if (place && !readPhoto(way.type, record.get(), *entry))
        co_return false;
    // Has to follow the new place above, so that m_failed refers to the place that is really
    // changed.
    const QString changed = placeOf(way.type, record.get());
    if (m_failed.contains(changed))
        co_return false;
    m_session.showProgress(way.progress, float(index) / float(count));
    ServerCommunicator request = m_session.request(way.route);
    request.AddHeader("Authorization", "Bearer " + OAuthController::Token().access_token);
    way.fill(request, record.get());
    // Each entry gets an equal part of the progress, for example 0.25 with four entries. It is
    // reset after the request, so that it doesn't count for later ones.
    m_session.requestShare = 1 / float(count);
    co_await m_session.send(request, SyncSession::sendFailed);
    m_session.requestShare = 0;
    if (!SyncForm::isAccepted(request) ||
        (&way.type == &recordType<DB_Rsc_Post_NewPost>() && !request.Success)) {
        m_session.fail(SyncSession::sendFailed);
        // Without this check, one failed report would put the empty text into the set and hold
        // back all other reports.
        if (!changed.isEmpty())
            m_failed.insert(changed);
        co_return false;
    }
    // Way.table is null only for stock photos, so the cast in the other branch matches the record.
    if (way.table)
        Sending(m_session.database()).accept(*entry, *way.table, SyncForm::rowIn(request, *way.table).get());
    else
        nameAssetPhoto(*entry, *static_cast<const DB_Asset_Pic_NewPost *>(record.get()));
    co_return true;
}

// Saves the photo's name in the item's current row, which is sent with its table.
void PostUpload::nameAssetPhoto(const DB_NewData &entry, const DB_Asset_Pic_NewPost &photo)
{
    Database &database = m_session.database();
    Outbox outbox(database);
    Transaction together(database.connection());
    if (outbox.find(entry.UUID2)) { // the user may have removed the photo meanwhile
        // Any folder other than "property" is treated as that of consumables.
        const bool isAsset = photo.folder == "property";
        const bool isNamed = isAsset ? setPhoto(database, &DB_Asset::property_photo, entry, photo)
                                     : setPhoto(database, &DB_Consumable::product_photo, entry, photo);
        // The entry is accepted only after its name is in the row. Otherwise it stays in the
        // outbox for another attempt.
        if (isNamed) // if the item was deleted, the next attempt blocks the entry and notifies the user
            Sending(database).accept(entry, isAsset ? recordType<DB_Asset>() : recordType<DB_Consumable>(),
                                     nullptr);
    }
    together.commit();
}
