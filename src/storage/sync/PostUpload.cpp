#include "storage/sync/PostUpload.h"

#include "core/net/ServerCommunicator.h"
#include "core/signin/OAuthController.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Pic_NewPost.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/DB_Facility_Pic_NewPost.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/JsonColumn.h"
#include "storage/records/PhotoFiles.h"
#include "storage/records/WaitingPhotos.h"
#include "storage/sqlite/Transaction.h"
#include "storage/sync/SyncForm.h"
#include "storage/sync/TableSync.h"

#include <QUuid>

using Tovrin::ServerCommunicator;

namespace {

void addReport(ServerCommunicator &request, const void *record)
{
    const auto &type = recordType<DB_Rsc_Post_NewPost>();
    for (const FieldInfo &field : type.fields) {
        if (!field.marker<TableMarkers::DoPictureUpload>())
            continue;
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
    if (photo.act.compare(u"add", Qt::CaseInsensitive) != 0)
        return;
    request.AddPostForm("base64", QString::fromLatin1(photo.upload_img.toBase64()));
    request.AddPostForm("fname", QUuid::createUuid().toString(QUuid::WithoutBraces));
}

void addAssetPhoto(ServerCommunicator &request, const void *record)
{
    const auto &photo = *static_cast<const DB_Asset_Pic_NewPost *>(record);
    request.AddPostForm("comid", photo.comid);
    request.AddPostForm("companyid", photo.companyid);
    request.AddPostForm("folder", photo.folder);
    request.AddFile("file", photo.filename, photo.upload_img);
}

// What a record is for: a row, and a photo's place. Changes of one place must arrive in their order.
struct Subject {
    const RecordType *owner = nullptr;
    int key = 0;
    QString place;
};

Subject subjectOf(const RecordType &type, const void *record)
{
    if (&type == &recordType<DB_Rsc_Post_NewPost>())
        return {&recordType<DB_Rsc_Post>(),
                static_cast<const DB_Rsc_Post_NewPost *>(record)->reply_to.toInt(), ""};
    if (&type == &recordType<DB_Facility_Pic_NewPost>()) {
        const auto &photo = *static_cast<const DB_Facility_Pic_NewPost *>(record);
        return {&recordType<DB_Facility>(), photo.seq.toInt(), photo.seq + '/' + photo.I};
    }
    const auto &photo = *static_cast<const DB_Asset_Pic_NewPost *>(record);
    return {nullptr, 0, photo.folder + '/' + QString::number(photo.item)};
}

template<class Item>
void setPhoto(Database &database, QString Item::*column, const DB_Asset_Pic_NewPost &photo)
{
    const auto item = database.Find<Item>("id", photo.item);
    if (!item)
        return; // it was deleted meanwhile
    (*item).*column = photo.filename;
    database.PutItem(*item);
}

} // namespace

Task PostUpload::reports()
{
    const RecordType &type = recordType<DB_Rsc_Post_NewPost>();
    co_await send(type, Outbox(m_session.database()).waiting(type),
                  m_session->remote_sync_controller + "/api-create-rsc-post",
                  "[[正在上傳新提報，這可能會花一些時間]]...", addReport, &recordType<DB_Rsc_Post>());
}

Task PostUpload::photos()
{
    const QString progress = "[[正在上傳圖片，這可能會花一些時間]]...";
    const auto has = [this](const RecordType &type) {
        return std::ranges::find(m_session->Tables, &type) != m_session->Tables.end();
    };
    const bool isRepair = has(recordType<DB_Facility_Pic_NewPost>());
    const RecordType &type =
        isRepair ? recordType<DB_Facility_Pic_NewPost>() : recordType<DB_Asset_Pic_NewPost>();
    const QStringList waiting = co_await m_targets.find(Outbox(m_session.database()).waiting(type));
    if (isRepair)
        co_await send(type, waiting, "v1/image/api-upload-facility", progress, addFacilityPhoto,
                      &recordType<DB_Facility_Pic>());
    else
        co_await send(type, waiting, "v1/sync/api-upload-picture", progress, addAssetPhoto, nullptr);
    m_targets.tellHeld();
}

Task PostUpload::send(const RecordType &type, QStringList waiting, QString route, QString progress, Fill fill,
                      const RecordType *table)
{
    QSet<QString> failed; // places
    for (qsizetype i = 0; i < waiting.size(); ++i) {
        const auto entry = Outbox(m_session.database()).find(waiting[i]);
        if (!entry)
            continue;
        const std::shared_ptr<void> record = entry->Record(type);
        if (!record) {
            m_session.fail(SyncSession::sendFailed);
            continue;
        }
        if (!place(*entry, record.get()))
            continue;
        const Subject subject = subjectOf(type, record.get());
        if (failed.contains(subject.place))
            continue;
        m_session.tell(progress, float(i) / float(waiting.size()));
        ServerCommunicator request = m_session.request(route);
        request.AddHeader("Authorization", "Bearer " + OAuthController::Token().access_token);
        fill(request, record.get());
        m_session.requestShare = 1 / float(waiting.size());
        co_await m_session.send(request, SyncSession::sendFailed);
        m_session.requestShare = 0;
        Outbox outbox(m_session.database());
        if (!SyncForm::isAccepted(request) ||
            (&type == &recordType<DB_Rsc_Post_NewPost>() && !request.Success)) {
            m_session.fail(SyncSession::sendFailed);
            if (!subject.place.isEmpty())
                failed.insert(subject.place);
            if (subject.key != 0 && SyncForm::isRefused(request))
                co_await dropOrphan(entry, subject.owner, subject.key);
        } else if (table) {
            outbox.accept(*entry, *table, SyncForm::rowIn(request, *table).get());
        } else {
            nameAssetPhoto(*entry, *static_cast<const DB_Asset_Pic_NewPost *>(record.get()));
        }
    }
    co_await nextFrame();
}

// False if it doesn't go.
bool PostUpload::place(const DB_NewData &entry, void *record)
{
    if (!WaitingPhotos::isAddress(entry.UUID2))
        return true;
    const std::optional<int> place = m_targets.take(entry);
    if (place && entry._Type == recordType<DB_Facility_Pic_NewPost>().name)
        static_cast<DB_Facility_Pic_NewPost *>(record)->I = QString::number(*place);
    return place.has_value();
}

// In the row as it is by now, which goes with its table.
void PostUpload::nameAssetPhoto(const DB_NewData &entry, const DB_Asset_Pic_NewPost &photo)
{
    Database &database = m_session.database();
    Outbox outbox(database);
    Transaction together(database.connection());
    if (outbox.find(entry.UUID2)) { // else the user took it back meanwhile
        if (photo.folder == "property")
            setPhoto(database, &DB_Asset::property_photo, photo);
        else
            setPhoto(database, &DB_Consumable::product_photo, photo);
        outbox.drop(entry);
    }
    together.commit();
}

// What the server refuses as it is for a row that others deleted can't be sent any more, and is shown
// nowhere.
Task PostUpload::dropOrphan(std::shared_ptr<DB_NewData> entry, const RecordType *owner, int key)
{
    TableSync table(m_session, *owner);
    if (co_await table.findGone(key))
        Outbox(m_session.database()).drop(*entry);
}
