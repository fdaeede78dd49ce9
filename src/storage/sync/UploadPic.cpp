// How the record classes send their photos, and which photo files they delete.
#include "core/pictures/CachedPicture.h"
#include "core/replies/J_ImageUpload.h"
#include "core/settings/MainSetting.h"
#include "platform/data/WholeFile.h"
#include "storage/database/DB_Edit.h"
#include "storage/database/Database.h"
#include "storage/outbox/BlockedWork.h"
#include "storage/outbox/Outbox.h"
#include "storage/outbox/Saving.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/DB_Inventory_Check_Pic.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Works.h"
#include "storage/records/DB_Rsc_Works_Report.h"
#include "storage/records/JsonColumn.h"
#include "storage/records/PhotoFiles.h"
#include "storage/records/PhotoName.h"
#include "storage/records/Rsc_Post_Extra.h"
#include "storage/sync/PhotoUpload.h"
#include "storage/sync/SyncForm.h"
#include "storage/sync/TableSync.h"

#include <QFileInfo>
#include <QUuid>

using Tovrin::ServerCommunicator;

namespace {

// The server's data of photos that were sent during the current upload of counts, by path. Several records
// may use the same photo.
QHash<QString, DB_Inventory_Check_Pic> countPhotos;

QString base64(const QString &path)
{
    QString error;
    const std::optional<QByteArray> bytes = WholeFile::read(path, &error);
    if (!bytes)
        throw std::runtime_error(error.toStdString()); // otherwise the server would store an empty photo
    return QString::fromLatin1(bytes->toBase64());
}

QString firstName(const ServerCommunicator &request)
{
    const auto answer = Tovrin::J_ServerResponseBase_Convert::To<J_ImageUpload_Multi>(request.JsonOut);
    // If the answer lists no names, value(0) returns a default element instead of reading past the
    // end.
    return answer.names.value(0).name;
}

QString onlyName(const ServerCommunicator &request)
{
    return Tovrin::J_ServerResponseBase_Convert::To<J_ImageUpload>(request.JsonOut).name;
}

void addPicture(ServerCommunicator &request, const QString &path)
{
    // The JSON can be joined by hand, because base64 has no characters that need escaping. The
    // list has a single photo, which is why firstName() reads just the first name of the answer.
    request.AddPostForm("pics", "[{\"base64\":\"" + base64(path) + "\"}]");
}

// Uploads to the folder of the report. Replies use the folder of the report that they answer.
void sendToReport(PhotoUpload &upload, const std::shared_ptr<DB_Rsc_Post> &report)
{
    upload.route = "v1/image/api-upload";
    upload.nameOf = onlyName;
    // The lambda holds its own reference to the report, because it is called after this function
    // and its caller's local pointer are gone.
    upload.fill = [report](ServerCommunicator &request, const QString &path) {
        request.AddPostForm("comid", report->comid);
        // With an empty threadid and the parent_id "7", the photo goes to "7". A threadid of "9"
        // is used whatever the parent_id is.
        request.AddPostForm("tid", report->threadid.isEmpty() ? report->parent_id : report->threadid);
        request.AddFile("file", path);
    };
}

// The row that a record belongs to. Null if neither this device nor the server has it.
template<class Record> TaskOf<std::shared_ptr<Record>> findOwner(SyncSession &session, int id)
{
    if (const auto owner = session->Find<Record>("id", id))
        co_return owner;
    // The whole table is synchronised, but only if the row is missing here. run() reports most
    // errors itself instead of throwing them, so a failed download also ends in the second search,
    // which then returns null.
    TableSync table(session, recordType<Record>());
    co_await table.run({});
    co_return session->Find<Record>("id", id);
}

Task findReport(SyncSession &session, int id, PhotoUpload *upload)
{
    // If the report isn't found, the upload is left without route, nameOf and fill, and the
    // callers run it nevertheless.
    if (const auto report = co_await findOwner<DB_Rsc_Post>(session, id))
        sendToReport(*upload, report);
}

} // namespace

TaskOf<bool> DB_Maintenance_Record::UploadPic(SyncSession &session, const DB_NewData *db_new_data)
{
    // An empty column becomes an empty JSON list before the upload reads it.
    if (pics.isEmpty())
        pics = "[]";
    PhotoUpload upload(session, *db_new_data, recordType<DB_Maintenance_Record>(), "pics");
    // The lambdas refer to this record, not to a copy, so the record must stay alive until the
    // returned task has ended. The entry is dereferenced without a check and must not be null.
    upload.isLocal = [this](const QString &name) { return PhotoName::isLocal(name, comid); };
    upload.route = "v1/image/api-upload-maintain";
    upload.isShared = true;
    upload.nameOf = firstName;
    upload.fill = [this](ServerCommunicator &request, const QString &path) {
        request.AddPostForm("mdate", SyncForm::date(c_date));
        request.AddPostForm("comid", comid);
        addPicture(request, path);
    };
    co_return co_await upload.run();
}

TaskOf<bool> DB_Patrol_Check_Log::UploadPic(SyncSession &session, const DB_NewData *db_new_data)
{
    if (pics.isEmpty())
        pics = "[]";
    PhotoUpload upload(session, *db_new_data, recordType<DB_Patrol_Check_Log>(), "pics");
    upload.isLocal = [this](const QString &name) { return PhotoName::isLocal(name, comid); };
    upload.route = "v1/image/api-upload-patrol";
    upload.nameOf = firstName;
    upload.fill = [this](ServerCommunicator &request, const QString &path) {
        request.AddPostForm("logId", id.isNull() ? "" : id);
        request.AddPostForm("comid", comid);
        addPicture(request, path);
    };
    co_return co_await upload.run();
}

TaskOf<bool> DB_Rsc_Post::UploadPic(SyncSession &session, const DB_NewData *db_new_data)
{
    // The photos of a report aren't a column of their own but the list "f_pics" within the JSON of
    // "extra". An empty column therefore gets the JSON of a default object rather than "[]".
    if (extra.isEmpty())
        extra = JsonColumn::text(Rsc_Post_Extra());
    PhotoUpload upload(session, *db_new_data, recordType<DB_Rsc_Post>(), "extra", "f_pics");
    // sendToReport() needs a shared pointer, and this record may not be owned by one, so it gets a
    // copy with the same comid, threadid and parent_id.
    sendToReport(upload, std::make_shared<DB_Rsc_Post>(*this));
    co_return co_await upload.run();
}

void DB_Rsc_Post::CleanCache() { PhotoFiles::clean(); }

TaskOf<bool> DB_Rsc_Equip::UploadPic(SyncSession &session, const DB_NewData *db_new_data)
{
    // The default comes from a newly created record, so it is defined in one place only.
    if (e_pics.isEmpty())
        e_pics = DB_Rsc_Equip().e_pics;
    PhotoUpload upload(session, *db_new_data, recordType<DB_Rsc_Equip>(), "e_pics");
    // The search for the report may synchronise a whole table, so it is left out if there are no
    // photos to send.
    if (!upload.paths().isEmpty())
        co_await findReport(session, rsc_id, &upload);
    co_return co_await upload.run();
}

TaskOf<bool> DB_Rsc_Works_Report::UploadPic(SyncSession &session, const DB_NewData *db_new_data)
{
    if (pics.isEmpty())
        pics = "[]";
    PhotoUpload upload(session, *db_new_data, recordType<DB_Rsc_Works_Report>(), "pics");
    if (!upload.paths().isEmpty()) {
        // The report is found in two steps: a wid of 12 leads to the works with the id 12, and
        // their rsc_id, such as 5, to the report with the id 5. If either is missing, the upload
        // gets no route.
        if (const auto works = co_await findOwner<DB_Rsc_Works>(session, wid))
            co_await findReport(session, works->rsc_id, &upload);
    }
    co_return co_await upload.run();
}

// Sends the photo of one row with a request of its own instead of PhotoUpload::run(), because the
// answer also has the file_md5 and file_ext that the row needs. Returns true if the photo has been
// sent, now or earlier, and false if it was dropped or the server didn't take it.
TaskOf<bool> DB_Inventory_Check_Pic::UploadPic(SyncSession &session, const DB_NewData *db_new_data)
{
    const QString path = file_name, UUID = db_new_data->UUID2;
    const auto &type = recordType<DB_Inventory_Check_Pic>();
    // After a successful upload, file_name is only the bare name. A row without a separator in its
    // name thus has nothing left to send.
    if (!path.contains('/') && !path.contains('\\'))
        co_return true;
    // Both "/tmp/a.jpg" and "C:\pics\a.jpg" become "a.jpg".
    const QString name = path.mid(path.lastIndexOf(path.contains('/') ? '/' : '\\') + 1);
    if (!countPhotos.contains(path)) {
        if (!PhotoFiles::canSend(path)) {
            PhotoUpload::drop(session.database(), *db_new_data, type, path);
            co_return false;
        }
        ServerCommunicator request = session.request("v1/image/api-upload-inventory");
        request.AddPostForm("comid", comid);
        request.AddPostForm("stock_code", stock_code);
        request.AddPostForm("file_name", name);
        request.AddPostForm("file", base64(path));
        co_await session.send(request, SyncSession::sendFailed);
        std::optional<DB_Inventory_Check_Pic> kept;
        if (request.Success && SyncForm::isAccepted(request))
            kept = ::J_ServerResponseBase_Convert::ToV2<DB_Inventory_Check_Pic>(request.response->body());
        // An accepted answer without file_md5 counts as a failure, too. Thus countPhotos only has
        // complete answers, and a later row with the same path can rely on them without a request.
        if (!kept || kept->file_md5.isEmpty()) {
            session.failToSend(request);
            co_return false;
        }
        countPhotos.insert(path, *kept);
    }
    Saving(session.database()).edit(UUID, type, [&](DB_TableBase &record) {
        auto &photo = static_cast<DB_Inventory_Check_Pic &>(record);
        // The row may have been given another photo while the request was running. The answer
        // doesn't belong to that one, so the row is left as it is.
        if (photo.file_name != path)
            return;
        photo.file_name = name;
        photo.file_md5 = countPhotos[path].file_md5;
        photo.file_ext = countPhotos[path].file_ext;
    });
    co_return true;
}

// The answers are only valid for one batch. If they were kept, a file saved later under the same
// path would not be sent, and its row would get the file_md5 of the earlier photo.
void DB_Inventory_Check_Pic::BatchFinished() { countPhotos.clear(); }

void DB_Asset::CleanCache() { PhotoFiles::clean(); }
void DB_Consumable::CleanCache() { PhotoFiles::clean(); }
void DB_Inventory_Check_Pic::CleanCache() { PhotoFiles::clean(); }

// Creates a row for each photo of a count once the server has accepted the count, because the rows
// refer to it by the seq that the server assigns. The photos themselves are sent later, by
// UploadPic() of those rows.
bool DB_Inventory_Check_Record::LateUploadPic(const DB_Inventory_Check_Record &server_data,
                                              const DB_NewData &db_new_data, Database &database) const
{
    const auto photos = PhotoName::named(JsonColumn::list<DB_Maintenance_Record::MainteanceImg>(piclink));
    // The edit tells what the row was like before. It is only needed for lost files, so it isn't
    // looked up for a count without photos.
    const auto edit = photos.isEmpty() ? nullptr : database.Find<DB_Edit>("UUID2", db_new_data.UUID2);
    for (const auto &photo : photos) {
        // Without a seq, the rows can't refer to their count. This ends the loop at the first
        // photo, before anything is saved; a count without photos still returns true.
        if (server_data.seq == 0)
            return false;
        DB_Inventory_Check_Pic row;
        // The UUID is derived from the count and the photo, so that the record isn't duplicated if the count
        // is sent again.
        row.UUID = QUuid::createUuidV5(QUuid(), QString::number(server_data.seq) + photo.name)
                       .toString(QUuid::WithoutBraces);
        if (Outbox(database).wasAccepted(row.UUID))
            continue; // the server already has a record for this photo
        // A lost file only costs its own row: the loop goes on with the other photos. Without a
        // stored edit, nothing shows that the photo was listed before, so the loss is reported.
        if (PhotoFiles::stateOf(photo.name) == PhotoFiles::Lost) {
            // If the row already listed the photo, another device has sent it.
            if (!edit || !edit->Before.contains(QFileInfo(photo.name).fileName()))
                BlockedWork(database).tellLostPhoto(recordType<DB_Inventory_Check_Record>(), db_new_data);
            continue;
        }
        row.comid = comid;
        row.stock_code = stock_code;
        row.equip_seq = equip_seq;
        row.check_seq = server_data.seq;
        row.file_name = photo.name;
        row.remarks = photo.remark;
        // The row keeps the account of the count's entry, even if someone else is using the device
        // now. Only an entry without an account gets the current one.
        row.e_user = db_new_data.Account.isEmpty() ? database.workplace.account : db_new_data.Account;
        Saving(database).saveAfter(db_new_data, row);
    }
    return true;
}

void DB_Facility_Pic::CleanCacheEvery() const
{
    // The cached copy is looked up by the full address, so the parts must be joined just as they
    // are when the picture is loaded. Only this picture is removed.
    const QString address = MainSetting::Remote_Server() +
                            SettingFile::Setting<MainSetting>().Remote_Facilities_Attachment + pic_link;
    CachedPicture(MainSetting::TempPath(), address).remove();
}
