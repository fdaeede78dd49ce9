/*
 * Saves several records as one step, whose other records wait until the server has accepted the
 * ground. The link is the `Step` of their edits, and the ground is the edit with `IsGround`. When
 * others change the row, the step is either dropped as a whole, with a message to its author, or,
 * if the ground's class has IRepeat, calculated again by repeatStep(). Dropping restores only the
 * columns that the step changed, so that other unsent changes survive. After acceptance, release()
 * removes the link, but keeps it for work that was added later.
 */
#include "storage/outbox/ProcessSteps.h"

#include "storage/database/DB_Edit.h"
#include "storage/outbox/Columns.h"
#include "storage/outbox/Deletions.h"
#include "storage/outbox/Saving.h"
#include "storage/outbox/WorkMessages.h"
#include "storage/schema/SyncHooks.h"
#include "storage/sqlite/Transaction.h"

#include <QScopedValueRollback>

// SQL joins. `entries`: the outbox entries (`n`) with their edits (`e`). `withGrounds`: only the entries
// that belong to a step, together with the step's ground: its entry (`ground`) and its edit (`g`).
static const QString entries = R"("DB_NewData" n join "DB_Edit" e on e."UUID2" = n."UUID2")";
// The ground is joined with itself too, so queries that want only the other records have to
// exclude it. Once `Step` is null, an entry no longer matches.
static const QString withGrounds = entries + R"( join "DB_Edit" g on g."Step" = e."Step" and g."IsGround")"
                                             R"( join "DB_NewData" ground on ground."UUID2" = g."UUID2")";

void Database::PutStep(DB_TableBase &record, const std::function<void()> &others)
{
    ProcessSteps(*this).save(record, others);
}

void ProcessSteps::save(DB_TableBase &record, const std::function<void()> &others)
{
    Transaction together(m_database.connection());
    Database::Step step{.ground = &record};
    // Everything that `others` saves must run while this pointer is set. It points to a local
    // variable, so it has to be reset on every way out, exceptions included.
    const QScopedValueRollback saving(m_database.step, &step);
    m_database.PutItem(record);
    if (others)
        others();
    dropLateStep(record.UUID); // the page may still show a record that others have deleted
    together.commit();
}

Database::Schemes ProcessSteps::grounds(const RecordType &type) const
{
    return typesIn({R"(select distinct ground."_Type" from )" + withGrounds +
                        R"( where n."_Type" = ? and ground."_Type" != n."_Type")",
                    {type.name}});
}

Database::Schemes ProcessSteps::changedBySteps(const RecordType &type) const
{
    return typesIn({R"(select distinct n."_Type" from )" + withGrounds +
                        R"( where ground."_Type" = ? and ground."_Type" != n."_Type")"
                        R"( and (e."Columns" is not null or e."Sent" is not null))",
                    {type.name}});
}

Database::Schemes ProcessSteps::typesIn(const SqlBuilder &entries) const
{
    Database::Schemes types;
    for (const auto &entry : m_database.GetItems<DB_NewData>(entries))
        types.push_back(&m_outbox.typeOf(*entry));
    return types;
}

QSet<QString> ProcessSteps::waitingForGround() const
{
    QSet<QString> waiting;
    for (const auto &entry : m_database.GetItems<DB_NewData>(R"(select n."UUID2" from )" + withGrounds +
                                                             R"( where ground."UUID2" != n."UUID2")"))
        waiting.insert(entry->UUID2);
    return waiting;
}

std::shared_ptr<DB_Edit> ProcessSteps::groundOf(const DB_Edit &part) const
{
    const auto ground = m_database.GetItem<DB_Edit>(
        {"select g.* from " + withGrounds + R"( where e."UUID2" = ?)", {part.UUID2}});
    // Steps that can be repeated have no ground for the callers, so dropIfOvertaken() and
    // dropLateStep() leave them alone.
    return ground && m_outbox.typeOf(*m_outbox.find(ground->UUID2)).marker<IRepeat>() ? nullptr : ground;
}

QList<std::shared_ptr<DB_Edit>> ProcessSteps::partsOf(const QString &step) const
{
    // Includes the ground itself.
    return m_database.GetItems<DB_Edit>({"select e.* from " + entries + R"( where e."Step" = ?)", {step}});
}

QList<std::shared_ptr<DB_NewData>> ProcessSteps::savedWith(const DB_NewData &entry) const
{
    const auto edit = m_outbox.editOf(entry.UUID2);
    if (!edit || edit->Step.isEmpty())
        return {m_outbox.find(entry.UUID2)};
    QList<std::shared_ptr<DB_NewData>> saved;
    for (const auto &part : partsOf(edit->Step))
        saved.append(m_outbox.find(part->UUID2));
    return saved;
}

bool ProcessSteps::dropIfOvertaken(const DB_TableBase &mine, const DB_TableBase &theirs)
{
    const auto edit = m_outbox.editOf(mine.UUID);
    const auto ground = edit ? groundOf(*edit) : nullptr;
    if (!ground)
        return false;
    if (Columns::isDeleted(theirs)) {
        if (Columns::isDeleted(mine))
            return false; // deleted by both
        overtake(*ground, nullptr);
        return true;
    }
    const auto before = edit->IsGround ? edit->RowBefore(theirs.ownType()) : nullptr;
    const QString state = Columns::state(theirs);
    // Only the ground's state counts. If it was A before and the step sent B, then A means that
    // nothing relevant has changed, and B that the server has our step although the response may
    // be lost. Any other state, such as C, overtakes the step.
    if (!before || state == Columns::state(*before) || state == edit->Sent)
        return false;
    overtake(*ground, &theirs);
    return true;
}

bool ProcessSteps::dropLateStep(const QString &UUID)
{
    const auto edit = m_outbox.editOf(UUID), ground = edit ? groundOf(*edit) : nullptr;
    if (!ground || ground->UUID2 != UUID)
        return false;
    const auto entry = m_outbox.find(UUID);
    const RecordType &type = m_outbox.typeOf(*entry);
    const auto *hook = type.marker<IOvertaken>();
    // `IsLate` is optional. Without it, the step is only late if others have deleted one of its
    // records.
    const auto step = hook && hook->IsLate ? entry->Record(type) : nullptr;
    bool isLate = step && hook->IsLate(*step, m_database);
    for (const auto &part : partsOf(ground->Step)) {
        const RecordType &partType = m_outbox.typeOf(*m_outbox.find(part->UUID2));
        const auto record = m_outbox.find(part->UUID2)->Record(partType);
        isLate |= record && Deletions(m_database).isDeletedByOthers(*record);
    }
    if (isLate)
        overtake(*ground, nullptr);
    return isLate;
}

void ProcessSteps::overtake(const DB_Edit &ground, const DB_TableBase *row)
{
    const auto entry = m_outbox.find(ground.UUID2);
    const RecordType &type = m_outbox.typeOf(*entry);
    const auto record = entry->Record(type);
    // The message has to be made before dropStep(), which deletes the entry or takes the step's
    // values out of it. A null `row` means that the step is late or the row was deleted.
    if (const auto *hook = type.marker<IOvertaken>(); hook && record)
        WorkMessages::save(m_database, entry->Account, hook->Overtaken(*record, row, m_database));
    dropStep(ground);
}

void ProcessSteps::dropStep(const DB_Edit &ground)
{
    for (const auto &part : partsOf(ground.Step))
        dropPart(*part);
}

// Restores the record to its state before the step: the server's row, or an earlier unsent edit.
void ProcessSteps::dropPart(DB_Edit part)
{
    const auto entry = m_outbox.find(part.UUID2);
    const RecordType &type = m_outbox.typeOf(*entry);
    const bool goesOn = !part.StepBefore.isEmpty();
    const auto record = entry->Record(type), row = part.RowBefore(type);
    const auto before = goesOn ? DB_NewData::RecordIn(part.StepBefore, type) : row;
    // There is no earlier version to return to, for example if the step created the record, so the
    // whole entry goes.
    if (!record || !before)
        return m_outbox.drop(*entry);
    // If the step changed columns A and B, and an earlier unsent edit changed C, A and B get their
    // old values and C remains to be sent. Without C, no column differs from the row any more, and
    // the entry is dropped below.
    for (const QString &column : DB_Edit::namesIn(part.StepColumns))
        Columns::copy(*type.field(column), *before, *record);
    if (row)
        Outbox::note(part, *row, *record);
    part.Step = part.StepColumns = part.StepBefore = part.Sent = QString();
    part.IsGround = false;
    const bool isHere = m_outbox.hasRow(type, part.UUID2);
    // Pages read the local row, so it must lose the step's values as well. It isn't created if it
    // is missing.
    if (isHere)
        m_database.connection().InsertOrReplace(*record);
    if (goesOn || (isHere && !part.Columns.isEmpty()))
        m_outbox.rewrite(*record, &part);
    else
        m_outbox.drop(*entry);
}

// Repeats a step on the current row after others have changed the row.
void ProcessSteps::repeatStep(DB_TableBase &record, const DB_TableBase &row, DB_Edit &ground)
{
    const RecordType &type = record.ownType();
    const auto *hook = type.marker<IRepeat>();
    const auto before = hook ? ground.RowBefore(type) : nullptr;
    // `Sent` is cleared even if nothing else happens here, since the row it was compared with is
    // no longer current.
    const QString state = Columns::state(row), sent = std::exchange(ground.Sent, QString());
    if (!before || state == Columns::state(*before))
        return;
    // This must precede the query for the parts: released parts have no `Step` any more, so they
    // aren't calculated a second time.
    if (!sent.isEmpty() && hook->Follows(row, sent, *before, m_database))
        releaseParts(ground); // the server has already accepted the step
    // Takes back the step's earlier result first, so that Repeat() starts from the values that
    // others have set.
    for (const QString &column : DB_Edit::namesIn(ground.StepColumns))
        Columns::copy(*type.field(column), row, record);
    QList<std::shared_ptr<DB_TableBase>> parts;
    const auto saved = m_database.GetItems<DB_NewData>(
        {"select n.* from " + entries + R"( where e."Step" = ? and not e."IsGround" order by n.rowid)",
         {ground.Step}});
    for (const auto &entry : saved)
        parts.append(entry->Record(m_outbox.typeOf(*entry)));
    parts.removeAll(nullptr);
    // Repeat() may change columns that the step didn't touch before. The comparison with this copy
    // adds them to `StepColumns`, so that dropPart() can restore them too.
    const auto unchanged = Columns::copyOf(record);
    hook->Repeat(record, parts);
    ground.StepColumns = DB_Edit::withNames(ground.StepColumns, Columns::changed(*unchanged, record));
    for (const auto &part : std::as_const(parts)) {
        const RecordType &partType = part->ownType();
        // Copies just the columns that differ, and saves them as an edit of the part. `record` and
        // `ground` are only changed in memory: the caller has to save them.
        Saving(m_database).edit(part->UUID, partType, [&](DB_TableBase &now) {
            for (const QString &column : Columns::changed(now, *part))
                Columns::copy(*partType.field(column), *part, now);
        });
    }
}

// Called after the server has accepted a ground. A later step on the same record stays pending.
void ProcessSteps::release(const DB_NewData &sent)
{
    // Needs the ground's edit, so nothing is released if drop() has already deleted it.
    const auto ground = m_outbox.editOf(sent.UUID2);
    if (!ground || !ground->IsGround)
        return;
    releaseParts(*ground);
    const RecordType &type = m_outbox.typeOf(sent);
    const auto entry = m_outbox.find(sent.UUID2);
    const auto accepted = sent.Record(type), now = entry ? entry->Record(type) : nullptr;
    // The released parts no longer count here. The step goes on if parts were added after sending,
    // or if the user has since moved the record to another state. Otherwise the ground becomes an
    // ordinary edit.
    const bool goesOn =
        m_database.GetItemsExecuteScalar(
            {R"(select count(*) from "DB_Edit" where "Step" = ? and not "IsGround")", {ground->Step}}) > 0 ||
        (accepted && now && Columns::state(*now) != Columns::state(*accepted));
    if (!goesOn)
        m_database.Execute(
            {R"(update "DB_Edit" set "Step" = null, "StepColumns" = null, "IsGround" = 0 where "UUID2" = ?)",
             {sent.UUID2}});
}

// Called after the server has accepted a ground: the other records of its step can now be sent. Records that
// were added to the step after the ground was sent keep waiting.
void ProcessSteps::releaseParts(const DB_Edit &ground)
{
    // If two of three parts have `Sent`, these two leave the step and waitingForGround() no longer
    // lists them, while the third stays.
    m_database.Execute({R"(update "DB_Edit" set "Step" = null, "StepColumns" = null, "StepBefore" = null )"
                        R"(where "Step" = ? and "Sent" is not null and not "IsGround")",
                        {ground.Step}});
}
