#include "storage/outbox/Saving.h"

#include "storage/database/DB_Accepted.h"
#include "storage/database/DB_Edit.h"
#include "storage/database/DB_SentPhoto.h"
#include "storage/outbox/Columns.h"
#include "storage/outbox/Merging.h"
#include "storage/sqlite/TableMapping.h"
#include "storage/sqlite/Transaction.h"

int Database::PutItem(DB_TableBase &record, const QStringList &touched)
{
    const QString known = record.UUID;
    try {
        if (!record.ownType().marker<DB_TableBase::LocalTable>()) {
            Saving(*this).save(record, touched);
        } else {
            if (known.isEmpty())
                record.UUID = newUUID();
            connection().InsertOrReplace(record);
        }
        return 1;
    } catch (...) {
        record.UUID = known;
        throw;
    }
}

// A form may have been opened before the photos of its record were sent. Gives them the names that the server
// has assigned since then, so that they can be compared with the current row.
static std::shared_ptr<DB_TableBase> withSentPhotos(Database &database, const DB_TableBase &record)
{
    const auto named = Columns::copyOf(record);
    const QString &UUID = record.UUID;
    const auto photos = database.GetItems<DB_SentPhoto>(
        {R"(select * from "DB_SentPhoto" where "Photo" > ? and "Photo" < ?)", {UUID, UUID + QChar(0xffff)}});
    for (const FieldInfo &column : record.ownType().fields) {
        if (!column.marker<TableMarkers::Parts>())
            continue;
        for (const auto &photo : photos)
            column.value<QString>(named.get()).replace(photo->Photo.mid(UUID.size()), photo->Name);
    }
    return named;
}

void Database::PutEdit(const DB_TableBase &shown, const DB_TableBase &record, const DB_TableBase &now)
{
    const std::shared_ptr<DB_TableBase> merged =
        Merging::merged(withSentPhotos(*this, shown).get(), *withSentPhotos(*this, record), now);
    merged->UUID = now.UUID;
    PutItem(*merged);
}

QList<std::shared_ptr<DB_TableBase>> Database::GetNewDataItems(const RecordType &type, Savers savers)
{
    return Saving(*this).saved(type, savers);
}

std::shared_ptr<DB_TableBase> Database::Current(const DB_TableBase &record)
{
    return Saving(*this).current(record);
}

// An unsent edit comes first, because its row may have been deleted: see BlockedWork.
std::shared_ptr<DB_TableBase> Saving::current(const DB_TableBase &record) const
{
    const RecordType &type = record.ownType();
    const TableMapping &mapping = TableMapping::of(type);
    const auto known = Columns::copyOf(record);
    takeKey(*known);
    if (const SqlValue key = mapping.key(known.get()); !key.isEmpty()) {
        if (const auto edit = m_outbox.unsentRecord(type, key))
            return edit;
        if (const auto row = m_outbox.rowWith(type, mapping.KeyName, key))
            return row;
    }
    const auto entry = m_outbox.find(record.UUID);
    return entry ? entry->Record(type) : nullptr;
}

// The record may have been read before the server assigned its key. Saved without the key, it would become a
// second row.
void Saving::takeKey(DB_TableBase &record) const
{
    const TableMapping &mapping = TableMapping::of(record.ownType());
    if (!mapping.PK || !mapping.key(&record).isEmpty())
        return;
    if (const auto accepted = m_database.Find<DB_Accepted>("UUID2", record.UUID);
        accepted && accepted->Table == mapping.type.name)
        mapping.setKey(&record, accepted->Key);
}

QList<std::shared_ptr<DB_TableBase>> Saving::saved(const RecordType &type, Database::Savers savers) const
{
    // If the user can see this page, they have the right to the community again. What the server refuses
    // stays visible, because people would otherwise record it again.
    SqlBuilder sql;
    sql.select("*")
        .from<DB_NewData>("d")
        .where("d.\"_Type\" = ?", {type.name})
        .where(R"(not exists (select 1 from "DB_Notice" b where b."Entry" = d."UUID2" )"
               R"(and not ifnull(b."LacksRight", 0) and not ifnull(b."IsRefused", 0)))")
        .orderBy("d.rowid");
    if (savers == Database::User)
        sql.where("ifnull(d.\"Account\", '') in ('', ?)", {m_database.workplace.account});
    QList<std::shared_ptr<DB_TableBase>> records;
    for (const auto &entry : m_database.GetItems<DB_NewData>(sql))
        if (const auto record = entry->Record(type))
            records.append(record);
    return records;
}

void Saving::save(DB_TableBase &record, const QStringList &touched)
{
    Transaction together(m_database.connection());
    QString &UUID = record.UUID;
    const bool isNew = UUID.isEmpty();
    if (isNew)
        UUID = newUUID();
    else
        takeKey(record);
    noteEdit(record, isNew, touched);
    if (!isNew)
        replaceRow(record);
    m_outbox.put(record, UUID, m_database.workplace.account);
    if (m_database.saving > 0)
        m_database.SavedWith[UUID] = m_database.saving;
    if (!isNew) // the next synchronisation decides again whether the entry is blocked
        m_database.Execute({"delete from \"DB_Notice\" where \"Entry\" = ?", {UUID}});
    together.commit();
}

// Notes which columns the user has changed. Nothing is noted for a new record, unless it belongs to a step.
void Saving::noteEdit(const DB_TableBase &record, bool isNew, const QStringList &touched)
{
    const RecordType &type = record.ownType();
    const TableMapping &mapping = TableMapping::of(type);
    const SqlValue key = mapping.PK ? mapping.key(&record) : SqlValue();
    if (isNew && key.isEmpty() && !m_database.step)
        return; // saves a query for each of hundreds of new records
    const auto row = key.isEmpty() ? nullptr : m_outbox.rowWith(type, mapping.KeyName, key);
    // A download may have given the row a new UUID since the page read the record.
    const QString known = row ? row->UUID : record.UUID;
    const auto waiting = m_outbox.find(known);
    const auto noted = waiting ? m_outbox.editOf(known) : nullptr;
    const bool isSecondEdit = row && waiting;
    if (isSecondEdit && !noted)
        return; // the first one is from an earlier version of the app, and is sent whole

    DB_Edit edit = noted ? *noted : DB_Edit();
    const auto before = row || key.isEmpty() ? row : acceptedRecord(record);
    if (isSecondEdit) // the row contains the first one
        edit.Columns = DB_Edit::withNames(edit.Columns, Columns::changed(*row, record));
    else if (before)
        Outbox::note(edit, *before, record);
    if (before)
        edit.Columns = DB_Edit::withNames(edit.Columns, touched);
    if (m_database.step)
        noteStep(edit, waiting.get(), before.get(), record);
    if (edit.isNewRecord() && edit.Step.isNull())
        return;
    edit.UUID = edit.UUID2 = record.UUID;
    m_database.connection().InsertOrReplace(edit);
}

// Notes which columns a step changes. The record may already be waiting with other changes.
void Saving::noteStep(DB_Edit &edit, const DB_NewData *waiting, const DB_TableBase *row,
                      const DB_TableBase &record) const
{
    Database::Step &step = *m_database.step;
    const bool isGround = &record == step.ground;
    if (isGround && edit.IsGround)
        step.name = edit.Step; // an earlier step on the same record is still waiting: both become one
    if (edit.Step.isEmpty() && waiting)
        edit.StepBefore = waiting->Content;
    edit.Step = step.name;
    edit.IsGround = isGround;
    const auto waited = waiting ? waiting->Record(record.ownType()) : nullptr;
    if (const DB_TableBase *before = waited ? waited.get() : row)
        edit.StepColumns = DB_Edit::withNames(edit.StepColumns, Columns::changed(*before, record));
}

// A new record as the server accepted it, while its row hasn't been downloaded.
std::shared_ptr<DB_TableBase> Saving::acceptedRecord(const DB_TableBase &record)
{
    const RecordType &type = record.ownType();
    const auto accepted = m_database.Find<DB_Accepted>("UUID2", record.UUID);
    return accepted && accepted->Table == type.name ? DB_NewData::RecordIn(accepted->Content, type) : nullptr;
}

void Saving::replaceRow(DB_TableBase &record)
{
    const TableMapping &mapping = TableMapping::of(record.ownType());
    int replaced = m_database.Execute(
        {QString("delete from %1 where \"UUID\" = ?").arg(mapping.TableName), {record.UUID}});
    if (replaced == 0 && mapping.PK) {
        // A download has given the row a new UUID since the record was read, so the row is found by its key.
        if (const SqlValue key = mapping.key(&record); !key.isEmpty()) {
            const QString row = QString("from %1 where %2 = ?").arg(mapping.TableName, mapping.KeyName);
            for (const char *table : {"DB_NewData", "DB_Edit"})
                m_database.Execute(
                    {QString("delete from \"%1\" where \"UUID2\" in (select \"UUID\" %2)").arg(table, row),
                     {key}});
            replaced = m_database.Execute({"delete " + row, {key}});
        }
    }
    if (replaced > 0)
        m_database.connection().InsertOrReplace(record);
}

void Saving::edit(const QString &UUID, const RecordType &type,
                  const std::function<void(DB_TableBase &record)> &change)
{
    Transaction together(m_database.connection());
    const auto entry = m_outbox.find(UUID);
    if (const auto record = entry ? entry->Record(type) : nullptr) {
        change(*record);
        saveAfter(*entry, *record);
    }
    together.commit();
}

void Saving::saveAfter(const DB_NewData &cause, DB_TableBase &record)
{
    Transaction together(m_database.connection());
    const auto waiting = m_outbox.find(record.UUID);
    m_database.PutItem(record);
    m_outbox.keepSaver(record.UUID, waiting ? *waiting : cause);
    m_outbox.keepWork(record.UUID, cause.UUID2);
    together.commit();
}

void Saving::addRow(DB_TableBase &row) const
{
    row.UUID = newUUID();
    m_database.connection().InsertOrReplace(row);
}
