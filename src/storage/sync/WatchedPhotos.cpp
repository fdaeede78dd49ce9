#include "storage/sync/WatchedPhotos.h"

#include "platform/data/UUID.h"
#include "storage/database/DB_NewData.h"
#include "storage/database/DB_SyncMark.h"
#include "storage/database/DB_WatchedPhoto.h"
#include "storage/outbox/Outbox.h"
#include "storage/records/DB_Facility_Pic_NewPost.h"
#include "storage/records/WaitingPhotos.h"
#include "storage/sqlite/Transaction.h"
#include "storage/sync/PhotoKind.h"

void WatchedPhotos::add(const DB_NewData &sent, int place)
{
    Database &database = m_session.database();
    const int object = WaitingPhotos::changeOf(sent.UUID2).record.toInt();
    for (const PhotoKind::Photo &photo : PhotoKind::of(sent).shown(database, object)) {
        if (photo.place != place)
            continue;
        DB_WatchedPhoto watched;
        watched.UUID = watched.UUID2 = sent.UUID2;
        watched.Content = sent.Content;
        watched.Account = sent.Account;
        watched.Place = place;
        watched.Picture = photo.picture;
        watched.Time = photo.time;
        database.connection().InsertOrReplace(recordType<DB_WatchedPhoto>(), &watched);
    }
}

void WatchedPhotos::check(const PhotoKind &kind)
{
    Database &database = m_session.database();
    Transaction together(database.connection());
    const auto latest =
        database.GetItem<DB_SyncMark>(R"(select * from "DB_SyncMark" order by "sync_time" desc)");
    for (const auto &photo : database.GetItems<DB_WatchedPhoto>()) {
        const PhotoChange change = WaitingPhotos::changeOf(photo->UUID2);
        if (change.folder != kind.folder)
            continue;
        const auto now = kind.shown(database, change.record.toInt());
        const bool isThere = std::ranges::find(now, photo->Picture, &PhotoKind::Photo::picture) != now.end();
        const auto other = std::ranges::find(now, photo->Place, &PhotoKind::Photo::place);
        const DateTime end = photo->Time.addSeconds(seconds);
        if (isThere ? latest && latest->sync_time > end : other == now.end() || other->time > end) {
            database.connection().Delete(recordType<DB_WatchedPhoto>(), photo.get());
        } else if (!isThere) {
            sendAgain(*photo, kind.entries);
        }
    }
    together.commit();
}

// One row per frame, because deleting hundreds of photos at once would stop the app for seconds.
Task WatchedPhotos::deleteEarlier()
{
    const SqlBuilder next(R"(delete from "DB_SentEdit" where rowid = )"
                          R"((select rowid from "DB_SentEdit" where "Table" = ? limit 1))",
                          {recordType<DB_Facility_Pic_NewPost>().name});
    while (m_session->Execute(next) > 0)
        co_await nextFrame();
}

void WatchedPhotos::sendAgain(const DB_WatchedPhoto &photo, const RecordType &type)
{
    const QString change = photo.UUID2.section('/', 0, -2);
    if (!m_session.mayRestore(change))
        return;
    m_session.countRestored(change);
    const QString UUID = change + '/' + newUUID(); // the server may still have a row with the old name
    if (const auto record = DB_NewData::RecordIn(photo.Content, type))
        Outbox(m_session.database()).put(type, record.get(), UUID, photo.Account, true);
    m_session->connection().Delete(recordType<DB_WatchedPhoto>(), &photo);
}
