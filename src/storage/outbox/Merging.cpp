/*
 * Merges whole records column by column, with the markers of a column choosing the rule. merged()
 * starts from a copy of the others' record and puts the user's changes on top. overwritten() works
 * in the other direction and finds accepted changes that the server's row no longer contains.
 * basis() uses a trial run of merged() to find out which earlier version a merge should start
 * from. Values are compared by Columns::text(), so differences that it leaves out don't count as
 * changes.
 */
#include "storage/outbox/Merging.h"

#include "storage/outbox/Columns.h"
#include "storage/outbox/JsonParts.h"
#include "storage/outbox/PhotoPlaces.h"
#include "storage/outbox/TextMerge.h"
#include "storage/schema/TableMarkers.h"

static bool isSame(const FieldInfo &column, const DB_TableBase &a, const DB_TableBase &b)
{
    return Columns::text(column, a) == Columns::text(column, b);
}

// For columns with the name of one photo: true if others have changed the photo, so that theirs is kept. See
// PhotoPlaces.
static bool isTaken(const FieldInfo &column, const DB_TableBase &before, const DB_TableBase &mine,
                    const DB_TableBase &theirs)
{
    if (!column.marker<TableMarkers::OnePhoto>())
        return false;
    const QString photo = column.value<QString>(&mine);
    // A single photo is treated as a set with one place, so the rules of PhotoPlaces hold here
    // too. Target 0 means that there is no place for the user's change.
    PhotoPlaces places(1);
    places.put(1, column.value<QString>(&theirs));
    PhotoChange change{.removes = photo.isEmpty(), .seen = column.value<QString>(&before)};
    if (!change.removes)
        change.own = {photo};
    return places.targets({change})[0].place == 0;
}

// The final state of a process stays.
static bool hasEnded(const FieldInfo &column, const DB_TableBase &theirs)
{
    const auto *step = column.marker<TableMarkers::ByStep>();
    // A negative End means that the process has no final state.
    return step && step->End >= 0 && column.value<int>(&theirs) == step->End;
}

// For values that the user has only confirmed, without changing them: true if the value of others stays.
static bool isOnlyConfirmed(const FieldInfo &column, const DB_TableBase &before, const DB_TableBase &mine,
                            const DB_TableBase &theirs)
{
    const auto *confirmed = column.marker<TableMarkers::Confirmed>();
    // merged() skips unchanged columns unless they are in `touched`, so a value that is the same
    // before and after gets here only through that list.
    return confirmed && isSame(column, before, mine) &&
           !confirmed->Replaces(column.value<QString>(&mine), column.value<QString>(&theirs));
}

static bool hasParts(const FieldInfo &column)
{
    return column.marker<TableMarkers::Lines>() || column.marker<TableMarkers::Parts>();
}

static QString mergedParts(const FieldInfo &column, const DB_TableBase &before, const DB_TableBase &mine,
                           const DB_TableBase &theirs)
{
    // With both markers, Lines wins and the column is merged as text.
    const auto merge = column.marker<TableMarkers::Lines>() ? TextMerge::merged : JsonParts::merged;
    return merge(column.value<QString>(&before), column.value<QString>(&mine),
                 column.value<QString>(&theirs));
}

std::shared_ptr<DB_TableBase> Merging::merged(const DB_TableBase *before, const DB_TableBase &mine,
                                              const DB_TableBase &theirs, const QStringList &touched)
{
    Q_ASSERT(&mine.ownType() == &theirs.ownType());
    const std::shared_ptr<DB_TableBase> merged = Columns::copyOf(theirs);
    for (const FieldInfo &column : theirs.ownType().fields) {
        // Without `before`, every column counts as changed. Touched columns count even if their
        // value is the same, and UUID is included so that the result has that of `mine`.
        const bool isChanged = !before || touched.contains(column.name) || !isSame(column, *before, mine) ||
                               column.name == "UUID";
        if (!isChanged || column.marker<TableMarkers::NoUpload>() || hasEnded(column, theirs))
            continue;
        // For a plain number, before 3, mine 5 and theirs 3 give 5. If theirs is 4, both sides
        // have changed it and the user's 5 still wins. If mine is 3 and theirs 4, the column was
        // skipped above and 4 stays.
        if (!before || isSame(column, *before, theirs)) // others haven't changed it
            Columns::copy(column, mine, *merged);
        else if (hasParts(column))
            column.value<QString>(merged.get()) = mergedParts(column, *before, mine, theirs);
        else if (!isTaken(column, *before, mine, theirs) && !isOnlyConfirmed(column, *before, mine, theirs))
            Columns::copy(column, mine, *merged);
    }
    return merged;
}

// The change of a column by several edits.
struct OwnChange {
    QList<const DB_TableBase *> before = {}; // with the value before each edit that has changed it
    const DB_TableBase *mine = nullptr;      // with the value that was sent last
};

// The edits must be in the order in which they were sent, because the last one sets `mine`. The
// result points into their records, so they must outlive it.
static OwnChange changeOf(const FieldInfo &column, const QList<Merging::AcceptedEdit> &edits)
{
    OwnChange change;
    for (const Merging::AcceptedEdit &edit : edits) {
        // Null texts aren't sent, so such an edit neither changed the column on the server nor
        // replaced the value sent before.
        const bool wasSent =
            column.type->kind != ValueType::Text || !column.value<QString>(edit.mine.get()).isNull();
        if (wasSent && !isSame(column, *edit.before, *edit.mine))
            change.before.append(edit.before.get());
        if (wasSent)
            change.mine = edit.mine.get();
    }
    return change;
}

Merging::Overwritten Merging::overwritten(const QList<AcceptedEdit> &edits, const DB_TableBase &theirs)
{
    // Both start as copies of the row, so they differ from it just in the columns that are found
    // to be overwritten.
    Overwritten overwritten{Columns::copyOf(theirs), Columns::copyOf(theirs)};
    for (const FieldInfo &column : theirs.ownType().fields) {
        if (column.name == "UUID" || column.marker<TableMarkers::NoUpload>() ||
            column.marker<TableMarkers::NotRestored>())
            continue;
        const OwnChange change = changeOf(column, edits);
        // `mine` is set whenever `before` has an item, because both need wasSent. The order of the
        // two tests keeps a null pointer from being read.
        if (change.before.isEmpty() || isSame(column, *change.mine, theirs))
            continue;
        // The row is back at a value from before one of the edits. If the user changed 1 to 2 and
        // then to 3, a row with 1 or 2 has lost the change.
        const bool isOld = std::ranges::any_of(
            change.before, [&](const DB_TableBase *before) { return isSame(column, *before, theirs); });
        // A value that is new to the user counts as a decision of others and stays, except in
        // columns with parts. There, the user's part is lost only if merging it in again would
        // alter the row by more than symbols or notation.
        if (!isOld && (!hasParts(column) || Columns::isStored(column, *change.mine, theirs) ||
                       JsonParts::isSame(mergedParts(column, *change.before[0], *change.mine, theirs),
                                         column.value<QString>(&theirs))))
            continue;
        // For an old value, `before` keeps the value of the row, so that restoring is a plain
        // replacement. For a new one, the earliest value is needed to tell the user's parts from
        // those of the others.
        if (!isOld)
            Columns::copy(column, *change.before[0], *overwritten.before);
        Columns::copy(column, *change.mine, *overwritten.mine);
        overwritten.columns.append(column.name);
    }
    return overwritten;
}

std::shared_ptr<DB_TableBase> Merging::basis(const std::shared_ptr<DB_TableBase> &before,
                                             const std::shared_ptr<DB_TableBase> &tried,
                                             const DB_TableBase &row)
{
    // If nothing was tried, or it changed nothing, there is no second version to choose.
    if (!before || !tried || Columns::changed(*before, *tried).isEmpty())
        return before;
    // The columns that would still change if the tried version were merged into the row. If there
    // are none, the row already contains it, and only later changes must be merged.
    const QStringList missing = Columns::changed(*merged(before.get(), *tried, row), row);
    // The server may have stored a text differently. Other values must be the same.
    const bool isThere = std::ranges::all_of(missing, [&](const QString &name) {
        const FieldInfo &column = *row.ownType().field(name);
        // A text that still equals `before` hasn't arrived. With before "Roof", tried "Wall, 2 m"
        // and row "Wall 2 m", the row differs from before and has the same letters and digits as
        // tried, so tried becomes the basis.
        return column.type->kind == ValueType::Text && !isSame(column, *before, row) &&
               Columns::isStored(column, *tried, row);
    });
    return isThere ? tried : before;
}

std::shared_ptr<DB_TableBase> Merging::withoutUnplaced(const DB_TableBase &record)
{
    // Stays null if no column has unplaced photos, which tells the caller that the record can be
    // used as it is. The copy is made at the first such column, and `record` itself isn't changed.
    std::shared_ptr<DB_TableBase> placed;
    for (const FieldInfo &column : record.ownType().fields) {
        if (!column.marker<TableMarkers::Parts>() ||
            JsonParts::unplaced(column.value<QString>(&record)).isEmpty())
            continue;
        if (!placed)
            placed = Columns::copyOf(record);
        column.value<QString>(placed.get()) = JsonParts::withoutUnplaced(column.value<QString>(&record));
    }
    return placed;
}
