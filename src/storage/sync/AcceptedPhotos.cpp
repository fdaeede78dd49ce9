#include "storage/sync/AcceptedPhotos.h"

#include "storage/outbox/Outbox.h"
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
    for (const PhotoKind *kind : PhotoKind::all()) {
        if (&kind->photos == &table && kind->isPlacedAtOnce)
            WatchedPhotos(m_session).check(*kind);
    }
    for (const PhotoChange &change : of(table)) {
        if (!isNamed(change))
            Outbox(m_session.database()).sendAgain(change.key);
    }
}

QList<PhotoChange> AcceptedPhotos::of(const RecordType &table, const QString &key) const
{
    QList<PhotoChange> changes;
    for (const PhotoKind *kind : PhotoKind::all()) {
        if (&kind->photos == &table && !kind->isPlacedAtOnce)
            changes += WaitingPhotos::changesOf(WaitingPhotos::keys(m_session.database(), kind->folder, key));
    }
    changes.removeIf([outbox = Outbox(m_session.database())](const PhotoChange &change) {
        return change.own.isEmpty() || change.removes || !outbox.maySendAgain(change.key);
    });
    return changes;
}

bool AcceptedPhotos::isNamed(const PhotoChange &photo) const
{
    return PhotoKind::of(photo.folder).placesOf(m_session.database(), photo.record.toInt()).has(photo.own[0]);
}
