#include "storage/outbox/Saving.h"

#include "storage/database/DB_Accepted.h"
#include "storage/database/DB_Edit.h"
#include "storage/database/DB_SentPhoto.h"
#include "storage/outbox/Columns.h"
#include "storage/outbox/Merging.h"
#include "storage/sqlite/TableMapping.h"
#include "storage/sqlite/Transaction.h"

int Database::PutItem(const RecordType &type, void *record, QString &UUID, const QStringList &touched)
{
    const QString known = UUID;
    try {
        if (!type.marker<DB_TableBase::LocalTable>()) {
            Saving(*this).save(type, record, UUID, touched);
        } else {
            if (known.isEmpty())
                UUID = newUUID();
            connection().InsertOrReplace(type, record);
        }
        return 1;
    } catch (...) {
        UUID = known;
        throw;
    }
}

// A form may have been opened before the photos of its record were sent. Gives them the names that the server
// has assigned since then, so that they can be compared with the current row.
static std::shared_ptr<void> withSentPhotos(Database &database, const RecordType &type, const void *record)
{
    const auto named = Columns::copyOf(type, record);
    const QString &UUID = type.field(u"UUID")->value<QString>(record);
    const auto photos = database.GetItems<DB_SentPhoto>(
        {R"(select * from "DB_SentPhoto" where "Photo" > ? and "Photo" < ?)", {UUID, UUID + QChar(0xffff)}});
    for (const FieldInfo &column : type.fields) {
        if (!column.marker<TableMarkers::Parts>())
            continue;
        for (const auto &photo : photos)
            column.value<QString>(named.get()).replace(photo->Photo.mid(UUID.size()), photo->Name);
    }
    return named;
}

void Database::PutEdit(const RecordType &type, const void *shown, const void *record, const void *now)
{
    const std::shared_ptr<void> merged = Merging::merged(type, withSentPhotos(*this, type, shown).get(),
                                                         withSentPhotos(*this, type, record).get(), now);
    QString &UUID = type.field(u"UUID")->value<QString>(merged.get());
    UUID = type.field(u"UUID")->value<QString>(now);
    PutItem(type, merged.get(), UUID);
}

QList<std::shared_ptr<void>> Database::GetNewDataItems(const RecordType &type, Savers savers)
{
    return Saving(*this).saved(type, savers);
}

std::shared_ptr<void> Database::Current(const RecordType &type, const void *record)
{
    return Saving(*this).current(type, record);
}

// An unsent edit comes first, because its row may have been deleted: see BlockedWork.
std::shared_ptr<void> Saving::current(const RecordType &type, const void *record) const
{
    const TableMapping &mapping = TableMapping::of(type);
    const QString &UUID = type.field(u"UUID")->value<QString>(record);
    const auto known = Columns::copyOf(type, record);
    takeKey(type, known.get(), UUID);
    if (const SqlValue key = mapping.key(known.get()); !key.isEmpty()) {
        if (const auto edit = m_outbox.unsentRecord(type, key))
            return edit;
        if (const auto row = m_outbox.rowWith(type, mapping.KeyName, key))
            return row;
    }
    const auto entry = m_outbox.find(UUID);
    return entry ? entry->Record(type) : nullptr;
}

// The record may have been read before the server assigned its key. Saved without the key, it would become a
// second row.
void Saving::takeKey(const RecordType &type, void *record, const QString &UUID) const
{
    const TableMapping &mapping = TableMapping::of(type);
    if (!mapping.PK || !mapping.key(record).isEmpty())
        return;
    if (const auto accepted = m_database.Find<DB_Accepted>("UUID2", UUID);
        accepted && accepted->Table == type.name)
        mapping.setKey(record, accepted->Key);
}

QList<std::shared_ptr<void>> Saving::saved(const RecordType &type, Database::Savers savers) const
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
    QList<std::shared_ptr<void>> records;
    for (const auto &entry : m_database.GetItems<DB_NewData>(sql))
        if (const auto record = entry->Record(type))
            records.append(record);
    return records;
}

void Saving::save(const RecordType &type, void *record, QString &UUID, const QStringList &touched)
{
    Transaction together(m_database.connection());
    const bool isNew = UUID.isEmpty();
    if (isNew)
        UUID = newUUID();
    else
        takeKey(type, record, UUID);
    noteEdit(type, record, UUID, isNew, touched);
    if (!isNew)
        replaceRow(type, record, UUID);
    m_outbox.put(type, record, UUID, m_database.workplace.account);
    if (m_database.saving > 0)
        m_database.SavedWith[UUID] = m_database.saving;
    if (!isNew) // the next synchronisation decides again whether the entry is blocked
        m_database.Execute({"delete from \"DB_Notice\" where \"Entry\" = ?", {UUID}});
    together.commit();
}

// Notes which columns the user has changed. Nothing is noted for a new record, unless it belongs to a step.
void Saving::noteEdit(const RecordType &type, const void *record, const QString &UUID, bool isNew,
                      const QStringList &touched)
{
    const TableMapping &mapping = TableMapping::of(type);
    const SqlValue key = mapping.PK ? mapping.key(record) : SqlValue();
    if (isNew && key.isEmpty() && !m_database.step)
        return; // saves a query for each of hundreds of new records
    const auto row = key.isEmpty() ? nullptr : m_outbox.rowWith(type, mapping.KeyName, key);
    // A download may have given the row a new UUID since the page read the record.
    const QString known = row ? type.field(u"UUID")->value<QString>(row.get()) : UUID;
    const auto waiting = m_outbox.find(known);
    const auto noted = waiting ? m_outbox.editOf(known) : nullptr;
    const bool isSecondEdit = row && waiting;
    if (isSecondEdit && !noted)
        return; // the first one is from an earlier version of the app, and is sent whole

    DB_Edit edit = noted ? *noted : DB_Edit();
    const auto before = row || key.isEmpty() ? row : acceptedRecord(type, UUID);
    if (isSecondEdit) // the row contains the first one
        edit.Columns = DB_Edit::withNames(edit.Columns, Columns::changed(type, row.get(), record));
    else if (before)
        Outbox::note(edit, type, before.get(), record);
    if (before)
        edit.Columns = DB_Edit::withNames(edit.Columns, touched);
    if (m_database.step)
        noteStep(edit, type, waiting.get(), before.get(), record);
    if (edit.isNewRecord() && edit.Step.isNull())
        return;
    edit.UUID = edit.UUID2 = UUID;
    m_database.connection().InsertOrReplace(recordType<DB_Edit>(), &edit);
}

// Notes which columns a step changes. The record may already be waiting with other changes.
void Saving::noteStep(DB_Edit &edit, const RecordType &type, const DB_NewData *waiting, const void *row,
                      const void *record) const
{
    Database::Step &step = *m_database.step;
    const bool isGround = record == step.ground;
    if (isGround && edit.IsGround)
        step.name = edit.Step; // an earlier step on the same record is still waiting: both become one
    if (edit.Step.isEmpty() && waiting)
        edit.StepBefore = waiting->Content;
    edit.Step = step.name;
    edit.IsGround = isGround;
    const std::shared_ptr<void> waited = waiting ? waiting->Record(type) : nullptr;
    if (const void *before = waited ? waited.get() : row)
        edit.StepColumns = DB_Edit::withNames(edit.StepColumns, Columns::changed(type, before, record));
}

// A new record as the server accepted it, while its row hasn't been downloaded.
std::shared_ptr<void> Saving::acceptedRecord(const RecordType &type, const QString &UUID)
{
    const auto accepted = m_database.Find<DB_Accepted>("UUID2", UUID);
    return accepted && accepted->Table == type.name ? DB_NewData::RecordIn(accepted->Content, type) : nullptr;
}

void Saving::replaceRow(const RecordType &type, void *record, const QString &UUID)
{
    const TableMapping &mapping = TableMapping::of(type);
    int replaced =
        m_database.Execute({QString("delete from %1 where \"UUID\" = ?").arg(mapping.TableName), {UUID}});
    if (replaced == 0 && mapping.PK) {
        // A download has given the row a new UUID since the record was read, so the row is found by its key.
        if (const SqlValue key = mapping.key(record); !key.isEmpty()) {
            const QString row = QString("from %1 where %2 = ?").arg(mapping.TableName, mapping.KeyName);
            for (const char *table : {"DB_NewData", "DB_Edit"})
                m_database.Execute(
                    {QString("delete from \"%1\" where \"UUID2\" in (select \"UUID\" %2)").arg(table, row),
                     {key}});
            replaced = m_database.Execute({"delete " + row, {key}});
        }
    }
    if (replaced > 0)
        m_database.connection().InsertOrReplace(type, record);
}

void Saving::edit(const QString &UUID, const RecordType &type,
                  const std::function<void(void *record)> &change)
{
    Transaction together(m_database.connection());
    const auto entry = m_outbox.find(UUID);
    if (const std::shared_ptr<void> record = entry ? entry->Record(type) : nullptr) {
        change(record.get());
        saveAfter(*entry, type, record.get());
    }
    together.commit();
}

void Saving::saveAfter(const DB_NewData &cause, const RecordType &type, void *record)
{
    Transaction together(m_database.connection());
    QString &UUID = type.field(u"UUID")->value<QString>(record);
    const auto waiting = m_outbox.find(UUID);
    m_database.PutItem(type, record, UUID);
    m_outbox.keepSaver(UUID, waiting ? *waiting : cause);
    m_outbox.keepWork(UUID, cause.UUID2);
    together.commit();
}

void Saving::addRow(const RecordType &type, void *row) const
{
    type.field(u"UUID")->value<QString>(row) = newUUID();
    m_database.connection().InsertOrReplace(type, row);
}
