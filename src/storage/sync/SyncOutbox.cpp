#include "sync/SyncOutbox.h"

#include "sqlite/TableMapping.h"
#include "sqlite/Transaction.h"
#include "sync/DB_Accepted.h"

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

std::shared_ptr<DB_NewData> SyncOutbox::find(const QString &UUID) const
{
    return m_database.GetItem<DB_NewData>({"select * from \"DB_NewData\" where \"UUID2\" = ?", {UUID}});
}

void SyncOutbox::edit(const QString &UUID, const RecordType &type,
                      const std::function<void(void *record)> &change)
{
    Transaction together(m_database.connection());
    if (const auto entry = find(UUID)) {
        const std::shared_ptr<void> record = entry->Record(type);
        change(record.get());
        m_database.PutItem(type, record.get(), type.field(u"UUID")->value<QString>(record.get()));
    }
    together.commit();
}

void SyncOutbox::accept(const DB_NewData &sent, const RecordType &table)
{
    const SqlBuilder row("select count(*) from " + TableMapping::of(table).TableName + " where \"UUID\" = ?",
                         {sent.UUID2});
    if (m_database.GetItemsExecuteScalar(row) > 0)
        return drop(sent);
    DB_Accepted accepted;
    accepted.UUID = accepted.UUID2 = sent.UUID2;
    accepted.Table = table.name;
    accepted.Content = sent.Content;
    m_database.connection().InsertOrReplace(recordType<DB_Accepted>(), &accepted);
}

void SyncOutbox::drop(const DB_NewData &sent)
{
    m_database.Execute(
        {"delete from \"DB_NewData\" where \"UUID2\" = ? and \"Content\" = ?", {sent.UUID2, sent.Content}});
}

void SyncOutbox::settle(const RecordType &table)
{
    Transaction together(m_database.connection());
    m_database.Execute(
        {"delete from \"DB_NewData\" where " + isAccepted + " and a.\"Table\" = ?)", {table.name}});
    m_database.Execute({"delete from \"DB_Accepted\" where \"Table\" = ?", {table.name}});
    together.commit();
}
