// Steps of a process: see Database::PutStep. The "ground" of a step is the record whose state it starts from.
// The ground is sent first. Records that were saved with it are sent after the server has accepted it.
#include "storage/outbox/Outbox.h"

#include "storage/database/DB_Edit.h"
#include "storage/outbox/Columns.h"
#include "storage/schema/SyncSteps.h"

// SQL joins. `entries`: the outbox entries (`n`) with their changes (`e`). `withGrounds`: only the entries
// that belong to a step, together with the step's ground: its entry (`ground`) and its changes (`g`).
static const QString entries = R"("DB_NewData" n join "DB_Edit" e on e."UUID2" = n."UUID2")";
// Entries without a step drop out here, because null never equals null in SQL. A ground is joined
// with itself, so queries that want only the other records must exclude it.
static const QString withGrounds = entries + R"( join "DB_Edit" g on g."Step" = e."Step" and g."IsGround")"
                                             R"( join "DB_NewData" ground on ground."UUID2" = g."UUID2")";

const RecordType &Outbox::typeOf(const DB_NewData &entry) const
{
    // Precondition: the entry's type is in Tables, because the result of the search is used
    // unchecked.
    return **std::ranges::find(m_database.Tables, entry._Type, &RecordType::name);
}

// The queries select only "_Type", so nothing else in these entries may be used. They must also
// remove duplicates themselves.
Database::Schemes Outbox::typesIn(const SqlBuilder &entries) const
{
    Database::Schemes types;
    for (const auto &entry : m_database.GetItems<DB_NewData>(entries))
        types.push_back(&typeOf(*entry));
    return types;
}

// The types that must be sent before `type`. If an entry of type A waits for a ground of type B,
// grounds(A) contains B. Steps within one type don't count.
Database::Schemes Outbox::grounds(const RecordType &type) const
{
    return typesIn({R"(select distinct ground."_Type" from )" + withGrounds +
                        R"( where n."_Type" = ? and ground."_Type" != n."_Type")",
                    {type.name}});
}

// The opposite direction of grounds(): the types of the records that were saved with a ground of
// this type. Records with neither noted columns nor a sent state are left out.
Database::Schemes Outbox::changedBySteps(const RecordType &type) const
{
    return typesIn({R"(select distinct n."_Type" from )" + withGrounds +
                        R"( where ground."_Type" = ? and ground."_Type" != n."_Type")"
                        R"( and (e."Columns" is not null or e."Sent" is not null))",
                    {type.name}});
}

QSet<QString> Outbox::waitingForGround() const
{
    QSet<QString> waiting;
    for (const auto &entry : m_database.GetItems<DB_NewData>(R"(select n."UUID2" from )" + withGrounds +
                                                             R"( where ground."UUID2" != n."UUID2")"))
        waiting.insert(entry->UUID2);
    return waiting;
}

// Returns `part` itself if it is the ground. Null without a step, and also if the type of the
// ground has IRepeat: repeatStep() does such steps again, so wasOvertaken() and dropLateStep()
// must leave them alone.
std::shared_ptr<DB_Edit> Outbox::groundOf(const DB_Edit &part) const
{
    const auto ground = m_database.GetItem<DB_Edit>(
        {"select g.* from " + withGrounds + R"( where e."UUID2" = ?)", {part.UUID2}});
    return ground && typeOf(*find(ground->UUID2)).marker<IRepeat>() ? nullptr : ground;
}

bool Outbox::wasOvertaken(const RecordType &type, const void *edit, const void *row)
{
    const auto changes = this->changes(type.field(u"UUID")->value<QString>(edit));
    const auto ground = changes ? groundOf(*changes) : nullptr;
    if (!ground)
        return false;
    // If others have deleted the record of any part, the whole step goes, not only this part.
    if (Columns::isDeleted(type, row)) {
        if (Columns::isDeleted(type, edit))
            return false; // deleted by both
        overtake(*ground, nullptr);
        return true;
    }
    // Only the ground's state decides, so a change to another part ends here with false. If the
    // step leads from state A to B, a row with A is unchanged and one with B, once noted as sent,
    // is the step's own result. A row with C overtakes the step.
    const auto before = changes->IsGround ? rowBefore(*changes, type) : nullptr;
    const QString state = Columns::state(type, row);
    if (!before || state == Columns::state(type, before.get()) || state == changes->Sent)
        return false;
    overtake(*ground, row);
    return true;
}

bool Outbox::dropLateStep(const QString &UUID)
{
    const auto changes = this->changes(UUID), ground = changes ? groundOf(*changes) : nullptr;
    // Only the ground answers for its step; for any other part this returns false.
    if (!ground || ground->UUID2 != UUID)
        return false;
    const auto entry = find(UUID);
    const RecordType &type = typeOf(*entry);
    const auto *step = type.marker<IOvertaken>();
    bool isLate = step && step->IsLate && step->IsLate(entry->Record(type).get(), m_database);
    // The step is also late if others have deleted the record of one of its parts, whatever IsLate
    // says.
    for (const auto &part : partsOf(ground->Step)) {
        const RecordType &partType = typeOf(*find(part->UUID2));
        const auto record = find(part->UUID2)->Record(partType);
        isLate |= record && isDeletedByOthers(partType, record.get());
    }
    if (isLate)
        overtake(*ground, nullptr);
    return isLate;
}

void Outbox::overtake(const DB_Edit &ground, const void *row)
{
    const auto entry = find(ground.UUID2);
    const RecordType &type = typeOf(*entry);
    const auto record = entry->Record(type);
    // The message must be made before dropStep(), which resets or removes the record that it
    // describes. An unreadable record gives no message, but its step is dropped all the same.
    if (const auto *step = type.marker<IOvertaken>(); step && record)
        notify(entry->Account, step->Overtaken(record.get(), row, m_database));
    dropStep(ground);
}

void Outbox::dropStep(const DB_Edit &ground)
{
    // The list is complete before the first part is dropped, so it doesn't matter that dropPart()
    // clears "Step". It includes the ground.
    for (const auto &part : partsOf(ground.Step))
        dropPart(*part);
}

// The join leaves out changes that have no outbox entry, so callers can use the result of find()
// for each part.
QList<std::shared_ptr<DB_Edit>> Outbox::partsOf(const QString &step) const
{
    return m_database.GetItems<DB_Edit>({"select e.* from " + entries + R"( where e."Step" = ?)", {step}});
}

QList<std::shared_ptr<DB_NewData>> Outbox::savedWith(const DB_NewData &entry) const
{
    const auto changes = this->changes(entry.UUID2);
    if (!changes || changes->Step.isEmpty())
        return {find(entry.UUID2)};
    QList<std::shared_ptr<DB_NewData>> saved;
    for (const auto &part : partsOf(changes->Step))
        saved.append(find(part->UUID2));
    return saved;
}

// Restores the record to its state before the step: the server's row, or an earlier unsent edit.
void Outbox::dropPart(DB_Edit part)
{
    const auto entry = find(part.UUID2);
    const RecordType &type = typeOf(*entry);
    const bool goesOn = !part.StepBefore.isEmpty();
    const auto record = entry->Record(type), row = rowBefore(part, type);
    const auto before = goesOn ? DB_NewData::RecordIn(part.StepBefore, type) : row;
    // With neither an earlier edit nor a server row there is no state to return to, as for a
    // record that the step created.
    if (!record || !before)
        return drop(*entry);
    // Only the step's columns go back. If the step changed a and b, and c was edited apart from
    // it, c keeps its new value.
    for (const QString &column : part.StepColumns.split('\n', Qt::SkipEmptyParts))
        Columns::copy(*type.field(column), before.get(), record.get());
    if (row)
        note(part, type, row.get(), record.get());
    // Without a step, the entry no longer waits for a ground.
    part.Step = part.StepColumns = part.StepBefore = part.Sent = QString();
    part.IsGround = false;
    const bool isHere = hasRow(type, part.UUID2);
    if (isHere)
        m_database.connection().InsertOrReplace(type, record.get());
    // The entry stays if an earlier edit is still unsent or if columns remain changed. Otherwise
    // there is nothing left to send.
    if (goesOn || (isHere && !part.Columns.isEmpty()))
        rewrite(type, record.get(), part);
    else
        drop(*entry);
}

// Repeats a step on the current row after others have changed the row.
void Outbox::repeatStep(const RecordType &type, void *record, const void *row, DB_Edit &ground)
{
    const auto *step = type.marker<IRepeat>();
    const auto before = step ? rowBefore(ground, type) : nullptr;
    // `Sent` is cleared even if the step isn't repeated below.
    const QString state = Columns::state(type, row), sent = std::exchange(ground.Sent, QString());
    if (!before || state == Columns::state(type, before.get()))
        return;
    // This must come before the parts are read below. Released parts have left the step, so they
    // aren't repeated a second time.
    if (!sent.isEmpty() && step->Follows(row, sent, before.get(), m_database))
        releaseParts(ground); // the server has already accepted the step
    // The step starts again from the current row. If it had added 1 to 3 and others have set 5,
    // the record returns to 5 and Repeat can make it 6.
    for (const QString &column : ground.StepColumns.split('\n', Qt::SkipEmptyParts))
        Columns::copy(*type.field(column), row, record);
    QList<StepPart> parts;
    const auto saved = m_database.GetItems<DB_NewData>(
        {"select n.* from " + entries + R"( where e."Step" = ? and not e."IsGround" order by n.rowid)",
         {ground.Step}});
    for (const auto &entry : saved)
        parts.append({&typeOf(*entry), entry->Record(typeOf(*entry))});
    parts.removeIf([](const StepPart &part) { return !part.record; });
    // Copied after the reset, so that the comparison below finds what Repeat changes in the
    // current row.
    const auto unchanged = Columns::copyOf(type, record);
    step->Repeat(record, parts);
    // Repeat may change other columns than the first time. dropPart() must be able to restore
    // these too.
    ground.StepColumns = joined(ground.StepColumns, Columns::changed(type, unchanged.get(), record));
    for (const StepPart &part : std::as_const(parts)) {
        edit(part.type->field(u"UUID")->value<QString>(part.record.get()), *part.type, [&](void *now) {
            for (const QString &column : Columns::changed(*part.type, now, part.record.get()))
                Columns::copy(*part.type->field(column), part.record.get(), now);
        });
    }
}

void Outbox::noteSending(const RecordType &type, const DB_NewData &entry)
{
    const auto record = entry.Record(type);
    const auto known = changes(entry.UUID2);
    // An entry without noted changes gets a row here only if its table has one row per object.
    if (known || isOneOf(type, record.get())) {
        DB_Edit sent = known ? *known : DB_Edit();
        sent.UUID = sent.UUID2 = entry.UUID2;
        sent.Tried = entry.Content;
        m_database.connection().InsertOrReplace(recordType<DB_Edit>(), &sent);
    }
    // If the entry is a ground, all parts that its step has now get the ground's state. Parts that
    // are added later have no "Sent", which is how releaseParts() tells them apart. For other
    // entries the inner query gives null and no row changes.
    m_database.Execute({R"(update "DB_Edit" set "Sent" = ? where "Step" = (select "Step" from "DB_Edit" )"
                        R"(where "UUID2" = ? and "IsGround"))",
                        {Columns::state(type, record.get()), entry.UUID2}});
}

// Called after the server has accepted a ground: the other records of its step can now be sent. Records that
// were added to the step after the ground was sent keep waiting.
void Outbox::releaseParts(const DB_Edit &ground)
{
    const QString sent = R"( where "Step" = ? and "Sent" is not null and not "IsGround")";
    // The deletion must come first, because the update clears the "Step" by which both find their
    // rows. Rows with noted columns are kept and only leave the step.
    m_database.Execute({R"(delete from "DB_Edit")" + sent + R"( and "Columns" is null)", {ground.Step}});
    m_database.Execute(
        {R"(update "DB_Edit" set "Step" = null, "StepColumns" = null, "StepBefore" = null)" + sent,
         {ground.Step}});
}

// Called after the server has accepted a ground. A later step on the same record stays pending.
void Outbox::release(const DB_NewData &sent)
{
    const auto ground = changes(sent.UUID2);
    if (!ground || !ground->IsGround)
        return;
    // Released first, so that the count below only sees parts that were added after sending.
    releaseParts(*ground);
    const RecordType &type = typeOf(sent);
    const auto now = find(sent.UUID2);
    // The step also goes on if the record has reached another state since. If B was sent and the
    // entry now says C, the ground stays a ground for the step to C.
    const bool goesOn =
        m_database.GetItemsExecuteScalar(
            {R"(select count(*) from "DB_Edit" where "Step" = ? and not "IsGround")", {ground->Step}}) > 0 ||
        (now &&
         Columns::state(type, now->Record(type).get()) != Columns::state(type, sent.Record(type).get()));
    if (!goesOn)
        m_database.Execute(
            {R"(update "DB_Edit" set "Step" = null, "StepColumns" = null, "IsGround" = 0 where "UUID2" = ?)",
             {sent.UUID2}});
}
