#include "storage/sync/WatchedPhotos.h"

#include "platform/data/UUID.h"
#include "storage/database/DB_NewData.h"
#include "storage/database/DB_SyncMark.h"
#include "storage/database/DB_WatchedPhoto.h"
#include "storage/outbox/Outbox.h"
#include "storage/records/DB_Facility_Pic_NewPost.h"
#include "storage/records/WaitingPhotos.h"
#include "storage/sqlite/Transaction.h"

#include <QUuid>

void WatchedPhotos::add(const DB_NewData &sent, int place)
{
    DB_WatchedPhoto watched;
    watched.UUID = watched.UUID2 = sent.UUID2;
    watched.Content = sent.Content;
    watched.Account = sent.Account;
    watched.Place = place;
    // Without a time, it isn't sent again before this device has seen it. Otherwise, a server that changes
    // all names would get the same photo into every place.
    if (!sent.Repeats)
        watched.Time = latestChange();
    m_session->connection().InsertOrReplace(watched);
}

QString WatchedPhotos::receive(const DB_NewData &sent, int place)
{
    add(sent, place); // everything in this download is from the same moment
    return check(*m_session->Find<DB_WatchedPhoto>("UUID2", sent.UUID2), PhotoKind::of(sent), latestChange());
}

void WatchedPhotos::check(const PhotoKind &kind)
{
    Transaction together(m_session->connection());
    const DateTime latest = latestChange();
    for (const auto &photo : m_session->GetItems<DB_WatchedPhoto>()) {
        if (WaitingPhotos::changeOf(photo->UUID2).folder == kind.folder)
            check(*photo, kind, latest);
    }
    together.commit();
}

DateTime WatchedPhotos::latestChange() const
{
    const auto mark =
        m_session->GetItem<DB_SyncMark>(R"(select * from "DB_SyncMark" order by "sync_time" desc)");
    DateTime latest = mark ? mark->sync_time : DateTime();
    for (const DateTime &pulled : std::as_const(m_session.pulledUntil))
        latest = std::max(latest, pulled);
    return latest;
}

// Returns the key with which the photo is queued again, or null.
QString WatchedPhotos::check(DB_WatchedPhoto &photo, const PhotoKind &kind, const DateTime &latest)
{
    const PhotoChange change = WaitingPhotos::changeOf(photo.UUID2);
    const auto now = kind.shown(m_session.database(), change.record.toInt());
    const auto inPlace = std::ranges::find(now, photo.Place, &PhotoKind::Photo::place);
    const bool isAsBefore = inPlace == now.end() || inPlace->picture == change.seen;
    if (photo.Picture.isEmpty()) {
        // The server may have encoded the photo anew, and changed the name of its file. The app names files
        // by UUIDs, so another UUID belongs to a photo from another device, also if it has the same account.
        const auto isOwn = [&](const PhotoKind::Photo &each) {
            const bool isByOthers =
                (!each.user.isEmpty() && each.user != photo.Account) || !QUuid(each.file).isNull();
            return each.file == change.file || each.picture == change.own.value(0) ||
                   (each.place == photo.Place && !isAsBefore && !isByOthers);
        };
        if (const auto own = std::ranges::find_if(now, isOwn); own != now.end()) {
            photo.Picture = own->picture;
            photo.Time = own->time;
            m_session->connection().InsertOrReplace(photo);
        }
    }
    // If the clocks of two servers differ, a download may still lack the photo.
    const bool stays = photo.Picture.isEmpty()
                           ? isAsBefore
                           : std::ranges::find(now, photo.Picture, &PhotoKind::Photo::picture) != now.end();
    const DateTime end = photo.Time.addSeconds(seconds);
    if (stays ? latest > end : inPlace == now.end() || inPlace->time > end)
        m_session->connection().Delete(recordType<DB_WatchedPhoto>(), &photo);
    else if (!stays)
        return sendAgain(photo, kind.entries);
    return {};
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

QString WatchedPhotos::sendAgain(const DB_WatchedPhoto &photo, const RecordType &type)
{
    const QString change = photo.UUID2.section('/', 0, -2);
    if (!m_session.mayRestore(change))
        return {};
    m_session.countRestored(change);
    const QString UUID = change + '/' + newUUID(); // the server may still have a row with the old name
    if (const auto record = DB_NewData::RecordIn(photo.Content, type)) {
        Outbox outbox(m_session.database());
        outbox.put(*record, UUID, photo.Account, true);
        outbox.keepWork(UUID, photo.UUID2);
    }
    m_session->connection().Delete(recordType<DB_WatchedPhoto>(), &photo);
    return UUID;
}
