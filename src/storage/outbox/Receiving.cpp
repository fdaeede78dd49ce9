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
static QStringList unchangedIn(const QString &columns, const RecordType &type, const void *before,
                               const void *mine)
{
    if (!before)
        return {};
    QStringList unchanged = DB_Edit::namesIn(columns);
    for (const QString &changed : Columns::changed(type, before, mine))
        unchanged.removeOne(changed);
    return unchanged;
}

// True for the result of a count or round, as opposed to a later step in the same row.
static bool isResult(const RecordType &type, const void *record)
{
    const auto *hook = type.marker<IMoveResult>();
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
bool Receiving::isFilledByOthers(const RecordType &type, const void *mine, const void *theirs) const
{
    return isResult(type, theirs) && !AcceptedEdits(m_database).isAsSent(type, theirs) &&
           type.marker<IMoveResult>()->MoveResult(Columns::copyOf(type, mine).get(), theirs, m_database);
}

bool Receiving::restore(const RecordType &type, const void *theirs)
{
    AcceptedEdits accepted(m_database);
    const QList<Merging::AcceptedEdit> edits = accepted.of(type, theirs);
    if (edits.isEmpty() || Columns::isDeleted(type, theirs))
        return false;
    Merging::Overwritten lost{edits.first().before, edits.last().mine};
    // If others have saved their own count or round in this row, receive() moves ours as a whole.
    if (!isFilledByOthers(type, lost.mine.get(), theirs)) {
        lost = accepted.receive(type, theirs);
        if (lost.columns.isEmpty())
            return false;
    }
    const QString sent = type.field(u"UUID")->value<QString>(edits.last().mine.get());
    DB_Edit edit;
    edit.UUID = edit.UUID2 = type.field(u"UUID")->value<QString>(lost.mine.get()) = newUUID();
    Outbox::note(edit, type, lost.before.get(), lost.mine.get());
    if (!isResult(type, lost.mine.get()) &&
        Columns::state(type, lost.mine.get()) != Columns::state(type, lost.before.get())) {
        edit.IsGround = true; // others may change the state again before it is sent
        edit.Step = newUUID();
        edit.StepColumns = edit.Columns;
    }
    Transaction together(m_database.connection());
    m_outbox.put(type, lost.mine.get(), edit.UUID2, edits.last().account, true);
    m_outbox.keepWork(edit.UUID2, sent);
    m_database.connection().InsertOrReplace(recordType<DB_Edit>(), &edit);
    together.commit();
    return true;
}

std::shared_ptr<void> Receiving::receive(const RecordType &type, std::shared_ptr<void> mine,
                                         const void *theirs)
{
    if (ProcessSteps(m_database).dropIfOvertaken(type, mine.get(), theirs))
        mine = m_outbox.unsentRecord(type, TableMapping::of(type).key(theirs)); // without the step
    if (!mine || (Columns::isDeleted(type, theirs) && !Columns::isDeleted(type, mine.get())))
        return nullptr; // BlockedWork decides what happens to an edit of a deleted row
    const QString UUID = type.field(u"UUID")->value<QString>(mine.get());
    const auto edit = m_outbox.editOf(UUID); // null if it is from an earlier version of the app
    if (edit && !needsMerge(type, *edit, theirs))
        return mine;
    if (const auto entry = edit ? nullptr : m_outbox.find(UUID)) // it may lack new columns
        mine = DB_NewData::RecordIn(entry->Content, type, Columns::copyOf(type, theirs));

    AcceptedEdits accepted(m_database);
    if (!accepted.isAsSent(type, theirs) && moveResult(type, mine.get(), theirs)) {
        accepted.drop(type, theirs); // they have moved with the edit
        return nullptr;
    }
    const auto merged =
        edit ? merge(type, *edit, mine.get(), theirs) : Merging::merged(type, nullptr, mine.get(), theirs);
    m_outbox.rewrite(type, merged.get(), edit.get());
    return merged;
}

// False if the row is still as the user saw it, and no earlier attempt can have reached the server.
bool Receiving::needsMerge(const RecordType &type, const DB_Edit &edit, const void *theirs)
{
    const auto before = edit.RowBefore(type);
    return !before || edit.IsGround || !edit.Tried.isEmpty() ||
           !Columns::changed(type, before.get(), theirs).isEmpty();
}

// Applies an edit to the downloaded row, and notes what it changes there.
std::shared_ptr<void> Receiving::merge(const RecordType &type, DB_Edit &edit, const void *mine,
                                       const void *theirs)
{
    const auto before = edit.RowBefore(type), tried = DB_NewData::RecordIn(edit.Tried, type);
    const auto basis = Merging::basis(type, before, tried, theirs);
    if (basis && basis == tried) {
        acceptTried(type, edit, theirs);
    } else if (basis) { // others may also have overwritten earlier edits
        const Merging::Overwritten lost = AcceptedEdits(m_database).receive(type, theirs);
        for (const QString &column : lost.columns)
            Columns::copy(*type.field(column), lost.before.get(), basis.get());
    }
    const auto merged = Merging::merged(type, basis.get(), mine, theirs, DB_Edit::namesIn(edit.Columns));
    if (edit.IsGround)
        ProcessSteps(m_database).repeatStep(type, merged.get(), theirs, edit);
    const QStringList touched = unchangedIn(edit.Columns, type, before.get(), mine);
    Outbox::note(edit, type, theirs, merged.get());
    edit.Columns = DB_Edit::withNames(edit.Columns, touched);
    return merged;
}

// The row contains what was last sent, so the server has accepted it although the response was lost. Notes
// this as Sending::accept() would have done. The edit is still sent again, because other records may follow
// from the response, such as the photos of a count.
void Receiving::acceptTried(const RecordType &type, DB_Edit &edit, const void *theirs)
{
    DB_NewData sent = *m_outbox.find(edit.UUID2);
    sent.Content = edit.Tried;
    AcceptedEdits(m_database).keep(type, sent, edit.Before, theirs);
    if (type.marker<IRepeat>())
        return; // others may have reached the same state, so repeatStep() decides
    ProcessSteps(m_database).release(sent);
    edit = *m_outbox.editOf(edit.UUID2);
}

bool Receiving::moveResult(const RecordType &type, void *mine, const void *theirs)
{
    const QString UUID = type.field(u"UUID")->value<QString>(mine);
    const auto entry = m_outbox.find(UUID);
    const auto edit = m_outbox.editOf(UUID);
    const auto before = edit ? edit->RowBefore(type) : nullptr;
    const QString moved = entry ? move(type, before.get(), mine, theirs) : QString();
    if (moved.isNull())
        return false;
    m_outbox.keepSaver(moved, *entry);
    m_outbox.drop(*entry);
    return true;
}

// Saves the edit of a row that others have filled in or deleted as an edit of another row, or as a new
// record. Returns the UUID of the new entry, or null if the edit wasn't moved.
QString Receiving::move(const RecordType &type, const void *before, void *mine, const void *theirs)
{
    const auto *hook = type.marker<IMoveResult>();
    if (!hook || !hook->MoveResult(mine, theirs, m_database))
        return {};
    const QString &UUID = type.field(u"UUID")->value<QString>(mine);
    const auto other = UUID.isEmpty() || !before ? nullptr : m_outbox.rowWith(type, "\"UUID\"", UUID);
    const auto moved = other ? Merging::merged(type, before, mine, other.get()) : Columns::copyOf(type, mine);
    QString &saved = type.field(u"UUID")->value<QString>(moved.get());
    m_database.PutItem(type, moved.get(), saved);
    return saved;
}

void Receiving::settle(const RecordType &table, const QString &key)
{
    const auto downloaded = m_outbox.awaited(table, key);
    if (downloaded.isEmpty())
        return;
    Transaction together(m_database.connection());
    for (const auto &accepted : downloaded) {
        DB_NewData sent;
        sent.UUID2 = accepted->UUID2;
        sent.Content = accepted->Content;
        m_outbox.drop(sent);
        m_database.Execute({R"(update "DB_Accepted" set "Content" = null where "UUID2" = ?)", {sent.UUID2}});
    }
    together.commit();
}
