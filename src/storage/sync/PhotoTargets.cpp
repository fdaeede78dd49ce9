#include "storage/sync/PhotoTargets.h"

#include "storage/outbox/Outbox.h"
#include "storage/outbox/Receiving.h"
#include "storage/records/WaitingPhotos.h"
#include "storage/sqlite/Transaction.h"
#include "storage/sync/PhotoKind.h"
#include "storage/sync/TableSync.h"
#include "storage/sync/WatchedPhotos.h"

TaskOf<PhotoPlaces::Target> PhotoTargets::next(QStringList due)
{
    const PhotoChange first = WaitingPhotos::changeOf(due[0]);
    // In entries of the first versions of the app, the key doesn't describe the change.
    if (!WaitingPhotos::isAddress(first.key))
        co_return PhotoPlaces::Target{first, first.place};
    const QString record = first.key.section('/', 0, 1) + '/';
    due.removeIf([&](const QString &key) { return !key.startsWith(record); });
    const PhotoKind &kind = PhotoKind::of(first.folder);
    co_await pull(&kind.photos);
    co_await pull(&kind.owners); // others may have deleted the object
    co_return kind.placesOf(m_session.database(), first.record.toInt())
        .targets(WaitingPhotos::changesOf(due))[0];
}

Task PhotoTargets::pull(const RecordType *type, bool evenIfRecent)
{
    if (!evenIfRecent && m_pulled.contains(type) && m_pulled[type].isRecent())
        co_return;
    TableSync table(m_session, *type);
    co_await table.pull();
    m_pulled[type] = PullTime();
}

TaskOf<QString> PhotoTargets::receive(PhotoChange sent, int place)
{
    if (!WaitingPhotos::isAddress(sent.key) || !PhotoKind::of(sent.folder).isPlacedAtOnce)
        co_return QString();
    const RecordType &photos = PhotoKind::of(sent.folder).photos;
    WatchedPhotos watched(m_session);
    if (const auto entry = photoIn(sent))
        watched.add(*entry, place); // in case the download fails
    co_await pull(&photos, true);
    Transaction together(m_session->connection());
    const auto entry = photoIn(sent);
    const QString again = entry ? watched.receive(*entry, place) : QString();
    Receiving(m_session.database()).settle(photos);
    together.commit();
    co_return again;
}

// The entry of a new photo. Null if the user has replaced it meanwhile, or if the change removes a photo.
std::shared_ptr<DB_NewData> PhotoTargets::photoIn(const PhotoChange &sent) const
{
    return sent.removes ? nullptr : Outbox(m_session.database()).find(sent.key);
}
