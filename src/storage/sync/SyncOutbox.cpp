#include "storage/sync/SyncOutbox.h"

#include "platform/data/JsonReader.h"
#include "platform/data/JsonText.h"
#include "platform/data/JsonWriter.h"
#include "storage/database/DB_Accepted.h"
#include "storage/database/DB_Edit.h"
#include "storage/schema/SyncSteps.h"
#include "storage/sqlite/TableMapping.h"
#include "storage/sqlite/Transaction.h"

static const QString isAccepted = "exists (select 1 from \"DB_Accepted\" a where a.\"UUID2\" = "
                                  "\"DB_NewData\".\"UUID2\" and a.\"Content\" = \"DB_NewData\".\"Content\"";

QStringList SyncOutbox::waiting(const RecordType &type) const
{
    QStringList waiting;
    const SqlBuilder sql("select \"UUID2\" from \"DB_NewData\" where \"_Type\" = ? and not " + isAccepted +
                             ") order by rowid",
                         {type.name});
    for (const auto &entry : m_database.GetItems<DB_NewData>(sql))
        waiting.append(entry->UUID2);
    return waiting;
}

bool SyncOutbox::isEmpty() const
{
    return m_database.GetItemsExecuteScalar(
               {"select count(*) from \"DB_NewData\" where not " + isAccepted + ")"}) == 0;
}

std::shared_ptr<DB_NewData> SyncOutbox::find(const QString &UUID) const
{
    return m_database.GetItem<DB_NewData>({"select * from \"DB_NewData\" where \"UUID2\" = ?", {UUID}});
}

QHash<QString, std::shared_ptr<void>> SyncOutbox::edits(const RecordType &type) const
{
    QHash<QString, std::shared_ptr<void>> edits;
    for (const QString &UUID : waiting(type)) {
        const std::shared_ptr<void> record = find(UUID)->Record(type);
        if (!record)
            continue;
        if (const SqlValue key = TableMapping::of(type).key(record.get()); !key.isEmpty())
            edits.insert(key.toString(), record);
    }
    return edits;
}

void SyncOutbox::edit(const QString &UUID, const RecordType &type,
                      const std::function<void(void *record)> &change)
{
    Transaction together(m_database.connection());
    const auto entry = find(UUID);
    if (const std::shared_ptr<void> record = entry ? entry->Record(type) : nullptr) {
        change(record.get());
        m_database.PutItem(type, record.get(), type.field(u"UUID")->value<QString>(record.get()));
        keepSaver(UUID, *entry);
    }
    together.commit();
}

bool SyncOutbox::giveWay(const RecordType &type, void *edit, const void *row)
{
    const auto *step = type.marker<IGiveWay>();
    QString &UUID = type.field(u"UUID")->value<QString>(edit);
    const auto before = step ? find(UUID) : nullptr;
    if (!before || !step->GiveWay(edit, row))
        return false;
    m_database.PutItem(type, edit, UUID);
    keepSaver(UUID, *before);
    drop(*before);
    return true;
}

void SyncOutbox::keepSaver(const QString &UUID, const DB_NewData &entry)
{
    m_database.Execute(
        {"update \"DB_NewData\" set \"Account\" = ? where \"UUID2\" = ?", {entry.Account, UUID}});
}

void SyncOutbox::follow(const RecordType &type, void *edit, const void *row)
{
    const QString &UUID = type.field(u"UUID")->value<QString>(edit);
    const auto changes =
        m_database.GetItem<DB_Edit>({"select * from \"DB_Edit\" where \"UUID2\" = ?", {UUID}});
    if (!changes)
        return;
    const QStringList changed = changes->Columns.split('\n');
    for (const FieldInfo &field : type.fields) {
        if (field.name == "UUID" || changed.contains(field.name))
            continue;
        auto theirs = parseJson(JsonWriter::write(*field.type, field.at(row), JsonWriter::KeepNulls));
        JsonReader(JsonReader::Records).readParsed(std::move(*theirs), *field.type, field.at(edit));
    }
    DB_NewData entry;
    entry.SetRecord(type, edit);
    m_database.Execute(
        {"update \"DB_NewData\" set \"Content\" = ? where \"UUID2\" = ?", {entry.Content, UUID}});
}

void SyncOutbox::dropOrphans(const RecordType &type)
{
    const QString rows = "(select \"UUID\" from " + TableMapping::of(type).TableName + ')';
    m_database.Execute({"delete from \"DB_NewData\" where \"_Type\" = ? and exists " + rows +
                            " and \"UUID2\" in (select \"UUID2\" from \"DB_Edit\") and \"UUID2\" not in " +
                            rows,
                        {type.name}});
}

void SyncOutbox::accept(const DB_NewData &sent, const RecordType &table, const void *row)
{
    const TableMapping &mapping = TableMapping::of(table);
    const SqlBuilder known("select count(*) from " + mapping.TableName + " where \"UUID\" = ?", {sent.UUID2});
    if (m_database.GetItemsExecuteScalar(known) > 0)
        return drop(sent);
    Transaction together(m_database.connection());
    DB_Accepted accepted;
    accepted.UUID = accepted.UUID2 = sent.UUID2;
    accepted.Table = table.name;
    accepted.Key = mapping.key(row).toString();
    accepted.Content = sent.Content;
    m_database.connection().InsertOrReplace(recordType<DB_Accepted>(), &accepted);
    if (const auto now = find(sent.UUID2); now && now->Content != sent.Content && now->_Type == table.name)
        edit(sent.UUID2, table, [](void *) {}); // what was saved meanwhile takes the key
    together.commit();
}

void SyncOutbox::drop(const DB_NewData &sent)
{
    m_database.Execute(
        {"delete from \"DB_NewData\" where \"UUID2\" = ? and \"Content\" = ?", {sent.UUID2, sent.Content}});
    m_database.Execute({"delete from \"DB_Edit\" where \"UUID2\" = ?1 and ?1 not in (select \"UUID2\" from "
                        "\"DB_NewData\")",
                        {sent.UUID2}});
}

bool SyncOutbox::wasAccepted(const QString &UUID) const
{
    return m_database.GetItemsExecuteScalar(
               {"select count(*) from \"DB_Accepted\" where \"UUID2\" = ?", {UUID}}) > 0;
}

QSet<QString> SyncOutbox::awaited(const RecordType &table) const
{
    QSet<QString> keys;
    for (const auto &accepted : m_database.GetItems<DB_Accepted>(
             {"select \"Key\" from \"DB_Accepted\" where \"Table\" = ? and \"Content\" is not null",
              {table.name}}))
        keys.insert(accepted->Key);
    return keys;
}

void SyncOutbox::settle(const RecordType &table, const QString &key)
{
    const QString came = "a.\"Table\" = ? and ifnull(?, a.\"Key\") is a.\"Key\"";
    Transaction together(m_database.connection());
    m_database.Execute(
        {"delete from \"DB_NewData\" where " + isAccepted + " and " + came + ')', {table.name, key}});
    m_database.Execute(
        {"update \"DB_Accepted\" as a set \"Content\" = null where " + came, {table.name, key}});
    together.commit();
}
