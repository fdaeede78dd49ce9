#include "storage/sync/AcceptedPhotos.h"

#include "storage/outbox/Outbox.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/WaitingPhotos.h"
#include "storage/sqlite/TableMapping.h"
#include "storage/sync/PhotoKind.h"
#include "storage/sync/WatchedPhotos.h"

void AcceptedPhotos::accept(const RecordType &table, const void *row) const
{
    const QString key = TableMapping::of(table).key(row).toString();
    Outbox outbox(m_session.database());
    for (const PhotoChange &change : of(table, key)) {
        if (isNamed(change))
            outbox.drop(*outbox.find(change.key));
    }
}

void AcceptedPhotos::check(const RecordType &table) const
{
    if (&table == &recordType<DB_Facility_Pic>())
        return WatchedPhotos(m_session).check();
    for (const PhotoChange &change : of(table)) {
        if (!isNamed(change))
            Outbox(m_session.database()).sendAgain(change.key);
    }
}

QList<PhotoChange> AcceptedPhotos::of(const RecordType &table, const QString &key) const
{
    const bool isAsset = &table == &recordType<DB_Asset>();
    if (!isAsset && &table != &recordType<DB_Consumable>())
        return {};
    const Outbox outbox(m_session.database());
    QList<PhotoChange> changes = WaitingPhotos::changesOf(
        WaitingPhotos::keys(m_session.database(), isAsset ? PhotoKind::assets : PhotoKind::consumables, key));
    changes.removeIf([&](const PhotoChange &change) {
        return change.own.isEmpty() || change.removes || !outbox.maySendAgain(change.key);
    });
    return changes;
}

bool AcceptedPhotos::isNamed(const PhotoChange &photo) const
{
    return PhotoKind::of(photo.folder).places(m_session.database(), photo.record.toInt()).has(photo.own[0]);
}
