#include "storage/outbox/Receiving.h"

#include "platform/data/UUID.h"
#include "storage/database/DB_Accepted.h"
#include "storage/database/DB_Edit.h"
#include "storage/outbox/AcceptedEdits.h"
#include "storage/outbox/Columns.h"
#include "storage/outbox/Merging.h"
#include "storage/outbox/ProcessSteps.h"
#include "storage/schema/SyncHooks.h"
#include "storage/sqlite/TableMapping.h"
#include "storage/sqlite/Transaction.h"

// The columns that the user has set to the value that they already had: see Database::PutItem().
static QStringList unchangedIn(const QString &columns, const DB_TableBase *before, const DB_TableBase &mine)
{
    if (!before)
        return {};
    QStringList unchanged = DB_Edit::namesIn(columns);
    for (const QString &changed : Columns::changed(*before, mine))
        unchanged.removeOne(changed);
    return unchanged;
}

// True for the result of a count or round, as opposed to a later step in the same row.
static bool isResult(const DB_TableBase &record)
{
    const auto *hook = record.ownType().marker<IMoveResult>();
    return hook && !(hook->Continues && hook->Continues(record));
}

bool Receiving::concerns(const RecordType &table) const
{
    return m_database.GetItemsExecuteScalar(
               {R"(select exists (select 1 from "DB_NewData" where "_Type" = ?) or )"
                R"(exists (select 1 from "DB_SentEdit" where "Table" = ?) or )"
                R"(exists (select 1 from "DB_Accepted" where "Table" = ?))",
                {table.name, table.name, table.name}}) > 0;
}

// True if others have saved their own result in the row, so that receive() has to move ours.
bool Receiving::isFilledByOthers(const DB_TableBase &mine, const DB_TableBase &theirs) const
{
    return isResult(theirs) && !AcceptedEdits(m_database).isAsSent(theirs) &&
           theirs.ownType().marker<IMoveResult>()->MoveResult(*Columns::copyOf(mine), &theirs, m_database);
}

bool Receiving::restore(const DB_TableBase &theirs)
{
    AcceptedEdits accepted(m_database);
    const QList<Merging::AcceptedEdit> edits = accepted.of(theirs);
    if (edits.isEmpty() || Columns::isDeleted(theirs))
        return false;
    Merging::Overwritten lost{edits.first().before, edits.last().mine};
    // If others have saved their own count or round in this row, receive() moves ours as a whole.
    if (!isFilledByOthers(*lost.mine, theirs)) {
        lost = accepted.receive(theirs);
        if (lost.columns.isEmpty())
            return false;
    }
    const QString sent = edits.last().mine->UUID;
    DB_Edit edit;
    edit.UUID = edit.UUID2 = lost.mine->UUID = newUUID();
    Outbox::note(edit, *lost.before, *lost.mine);
    if (!isResult(*lost.mine) && Columns::state(*lost.mine) != Columns::state(*lost.before)) {
        edit.IsGround = true; // others may change the state again before it is sent
        edit.Step = newUUID();
        edit.StepColumns = edit.Columns;
    }
    Transaction together(m_database.connection());
    m_outbox.put(*lost.mine, edit.UUID2, edits.last().account, true);
    m_outbox.keepWork(edit.UUID2, sent);
    m_database.connection().InsertOrReplace(edit);
    together.commit();
    return true;
}

std::shared_ptr<DB_TableBase> Receiving::receive(std::shared_ptr<DB_TableBase> mine,
                                                 const DB_TableBase &theirs)
{
    const RecordType &type = theirs.ownType();
    if (ProcessSteps(m_database).dropIfOvertaken(*mine, theirs))
        mine = m_outbox.unsentRecord(type, TableMapping::of(type).key(&theirs)); // without the step
    if (!mine || (Columns::isDeleted(theirs) && !Columns::isDeleted(*mine)))
        return nullptr; // BlockedWork decides what happens to an edit of a deleted row
    const QString UUID = mine->UUID;
    const auto edit = m_outbox.editOf(UUID); // null if it is from an earlier version of the app
    if (edit && !needsMerge(*edit, theirs))
        return mine;
    if (const auto entry = edit ? nullptr : m_outbox.find(UUID)) // it may lack new columns
        mine = DB_NewData::RecordIn(entry->Content, type, Columns::copyOf(theirs));

    AcceptedEdits accepted(m_database);
    if (!accepted.isAsSent(theirs) && moveResult(*mine, &theirs)) {
        accepted.drop(theirs); // they have moved with the edit
        return nullptr;
    }
    const auto merged = edit ? merge(*edit, *mine, theirs) : Merging::merged(nullptr, *mine, theirs);
    m_outbox.rewrite(*merged, edit.get());
    return merged;
}

// False if the row is still as the user saw it, and no earlier attempt can have reached the server.
bool Receiving::needsMerge(const DB_Edit &edit, const DB_TableBase &theirs)
{
    const auto before = edit.RowBefore(theirs.ownType());
    return !before || edit.IsGround || !edit.Tried.isEmpty() || !Columns::changed(*before, theirs).isEmpty();
}

// Applies an edit to the downloaded row, and notes what it changes there.
std::shared_ptr<DB_TableBase> Receiving::merge(DB_Edit &edit, const DB_TableBase &mine,
                                               const DB_TableBase &theirs)
{
    const RecordType &type = theirs.ownType();
    const auto before = edit.RowBefore(type), tried = DB_NewData::RecordIn(edit.Tried, type);
    const auto basis = Merging::basis(before, tried, theirs);
    if (basis && basis == tried) {
        acceptTried(edit, theirs);
    } else if (basis) { // others may also have overwritten earlier edits
        const Merging::Overwritten lost = AcceptedEdits(m_database).receive(theirs);
        for (const QString &column : lost.columns)
            Columns::copy(*type.field(column), *lost.before, *basis);
    }
    const auto merged = Merging::merged(basis.get(), mine, theirs, DB_Edit::namesIn(edit.Columns));
    if (edit.IsGround)
        ProcessSteps(m_database).repeatStep(*merged, theirs, edit);
    const QStringList touched = unchangedIn(edit.Columns, before.get(), mine);
    Outbox::note(edit, theirs, *merged);
    edit.Columns = DB_Edit::withNames(edit.Columns, touched);
    return merged;
}

// The row contains what was last sent, so the server has accepted it although the response was lost. Notes
// this as Sending::accept() would have done. The edit is still sent again, because other records may follow
// from the response, such as the photos of a count.
void Receiving::acceptTried(DB_Edit &edit, const DB_TableBase &theirs)
{
    DB_NewData sent = *m_outbox.find(edit.UUID2);
    sent.Content = edit.Tried;
    AcceptedEdits(m_database).keep(sent, edit.Before, theirs);
    if (theirs.ownType().marker<IRepeat>())
        return; // others may have reached the same state, so repeatStep() decides
    ProcessSteps(m_database).release(sent);
    edit = *m_outbox.editOf(edit.UUID2);
}

bool Receiving::moveResult(DB_TableBase &mine, const DB_TableBase *theirs)
{
    const auto entry = m_outbox.find(mine.UUID);
    const auto edit = m_outbox.editOf(mine.UUID);
    const auto before = edit ? edit->RowBefore(mine.ownType()) : nullptr;
    const QString moved = entry ? move(before.get(), mine, theirs) : QString();
    if (moved.isNull())
        return false;
    m_outbox.keepSaver(moved, *entry);
    m_outbox.drop(*entry);
    return true;
}

// Saves the edit of a row that others have filled in or deleted as an edit of another row, or as a new
// record. Returns the UUID of the new entry, or null if the edit wasn't moved.
QString Receiving::move(const DB_TableBase *before, DB_TableBase &mine, const DB_TableBase *theirs)
{
    const RecordType &type = mine.ownType();
    const auto *hook = type.marker<IMoveResult>();
    if (!hook || !hook->MoveResult(mine, theirs, m_database))
        return {};
    const auto other =
        mine.UUID.isEmpty() || !before ? nullptr : m_outbox.rowWith(type, "\"UUID\"", mine.UUID);
    const auto moved = other ? Merging::merged(before, mine, *other) : Columns::copyOf(mine);
    m_database.PutItem(*moved);
    return moved->UUID;
}

void Receiving::settle(const RecordType &table, const QString &key, const QStringList &others)
{
    auto downloaded = m_outbox.awaited(table, key);
    downloaded.removeIf(
        [&](const auto &accepted) { return accepted->NeedsAll || others.contains(accepted->UUID2); });
    settle(downloaded);
}

void Receiving::settle(const QList<std::shared_ptr<DB_Accepted>> &downloaded)
{
    if (downloaded.isEmpty())
        return;
    Transaction together(m_database.connection());
    for (const auto &accepted : downloaded) {
        DB_NewData sent;
        sent.UUID2 = accepted->UUID2;
        sent.Content = accepted->Content;
        m_outbox.drop(sent);
        // It may have been saved and accepted again during the download.
        m_database.Execute(
            {R"(update "DB_Accepted" set "Content" = null where "UUID2" = ? and "Content" = ?)",
             {sent.UUID2, sent.Content}});
    }
    together.commit();
}
