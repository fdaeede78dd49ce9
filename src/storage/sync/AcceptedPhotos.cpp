/*
 * Follows photos whose names travel in a separate row, from the moment the server accepts the row
 * until a download shows whether the name is still there. accept() notes the entries whose name
 * was taken in m_session.namedPhotos, and check() compares these with the downloaded rows and
 * queues the lost ones again. unnamed() finds the entries whose name is still waiting in an unsent
 * edit. The queries share of(), which selects the entries that matter.
 */
#include "storage/sync/AcceptedPhotos.h"

#include "storage/database/DB_Edit.h"
#include "storage/outbox/Outbox.h"
#include "storage/records/WaitingPhotos.h"
#include "storage/schema/TableMarkers.h"
#include "storage/sqlite/TableMapping.h"
#include "storage/sync/PhotoKind.h"
#include "storage/sync/WatchedPhotos.h"

// True if the server has given the photo another name.
static bool isRenamed(const DB_TableBase &sent, const DB_TableBase &row)
{
    // Both records must be of the same class, because the fields of one are read from the other.
    // An empty name in the answer doesn't count: "a.jpg" answered by "b.jpg" is renamed, answered
    // by "" it isn't.
    return std::ranges::any_of(row.ownType().fields, [&](const FieldInfo &column) {
        return column.marker<TableMarkers::OnePhoto>() && !column.value<QString>(&row).isEmpty() &&
               column.value<QString>(&row) != column.value<QString>(&sent);
    });
}

void AcceptedPhotos::accept(const DB_TableBase &sent, const DB_TableBase &row) const
{
    const RecordType &table = sent.ownType();
    const QString key = TableMapping::of(table).key(&sent).toString();
    for (const PhotoChange &change : of(table, key)) {
        if (!isNamed(change))
            continue;
        m_session->Execute({R"(update "DB_NewData" set "Repeats" = 1 where "UUID2" = ?)", {change.key}});
        // After renaming, the row would show a different name than the photo's own, and check()
        // would take it for replaced.
        if (!isRenamed(sent, row))
            m_session.namedPhotos.insert(change.key);
    }
}

void AcceptedPhotos::check(const RecordType &table) const
{
    // Kinds that are placed at once are left to WatchedPhotos; of() skips them.
    for (const PhotoKind *kind : PhotoKind::all()) {
        if (&kind->photos == &table && kind->isPlacedAtOnce)
            WatchedPhotos(m_session).check(*kind);
    }
    Outbox outbox(m_session.database());
    for (const PhotoChange &change : of(table)) {
        if (!isNamed(change))
            outbox.sendAgain(change.key);
    }
    // values() is a copy, so entries can be removed from the set inside the loop. Those of other
    // tables stay until their own table is checked.
    for (const PhotoChange &change : WaitingPhotos::changesOf(m_session.namedPhotos.values())) {
        if (&PhotoKind::of(change.folder).photos != &table)
            continue;
        m_session.namedPhotos.remove(change.key);
        if (isReplaced(change))
            outbox.sendAgain(change.key);
    }
}

QStringList AcceptedPhotos::unnamed(const RecordType &table) const
{
    const Outbox outbox(m_session.database());
    QStringList unnamed;
    for (const PhotoChange &change : of(table)) {
        const auto row = outbox.unsentRecord(table, change.record);
        const auto edit = row ? outbox.editOf(row->UUID) : nullptr;
        const QStringList changed = edit ? DB_Edit::namesIn(edit->Columns) : QStringList();
        // Any changed photo column of the row counts, not just the one for this photo. Without an
        // unsent edit, the list is empty and the entry isn't reported.
        const auto isName = [&](const FieldInfo &column) {
            return column.marker<TableMarkers::OnePhoto>() && changed.contains(column.name);
        };
        if (std::ranges::any_of(table.fields, isName))
            unnamed.append(change.key);
    }
    return unnamed;
}

QList<PhotoChange> AcceptedPhotos::of(const RecordType &table, const QString &key) const
{
    QList<PhotoChange> changes;
    for (const PhotoKind *kind : PhotoKind::all()) {
        if (&kind->photos == &table && !kind->isPlacedAtOnce)
            changes += WaitingPhotos::changesOf(WaitingPhotos::keys(m_session.database(), kind->folder, key));
    }
    // Entries without an own photo must go, because isNamed() and isReplaced() read own[0].
    changes.removeIf([outbox = Outbox(m_session.database())](const PhotoChange &change) {
        return change.own.isEmpty() || change.removes || !outbox.maySendAgain(change.key);
    });
    return changes;
}

bool AcceptedPhotos::isReplaced(const PhotoChange &photo) const
{
    const PhotoPlaces places =
        PhotoKind::of(photo.folder).placesOf(m_session.database(), photo.record.toInt());
    // An empty place isn't a replacement. If the photo is "a", a place with "b" gives true, but an
    // empty one gives false, although isNamed() is false for both.
    return !places.at(photo.place).isEmpty() && !places.has(photo.own[0]);
}

bool AcceptedPhotos::isNamed(const PhotoChange &photo) const
{
    return PhotoKind::of(photo.folder).placesOf(m_session.database(), photo.record.toInt()).has(photo.own[0]);
}
