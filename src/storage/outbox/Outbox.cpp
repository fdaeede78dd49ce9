/*
 * Keeps the queue in four tables that are linked by the entry's UUID2. The state of an entry isn't
 * stored: it follows from whether DB_Accepted has a row with the same content and, if not, whether
 * DB_Notice has a message for the entry. So saving other content or deleting the accepted row puts
 * an entry back into the queue. put() writes whole entries, rewrite() and keepSaver() update
 * single columns, and drop() also removes what belongs to the entry. Only sendAgain() opens a
 * transaction here, so callers that combine other writes need their own.
 */
#include "storage/outbox/Outbox.h"

#include "core/texts/Translator.h"
#include "storage/database/DB_Accepted.h"
#include "storage/database/DB_Edit.h"
#include "storage/database/DB_Notice.h"
#include "storage/outbox/Columns.h"
#include "storage/schema/SyncHooks.h"
#include "storage/sqlite/TableMapping.h"
#include "storage/sqlite/Transaction.h"

// The content has to match too, so an entry that was saved again with other content is unsent. In
// SQL a null never equals anything, so accepted rows without content don't match either.
static const QString isAccepted = "exists (select 1 from \"DB_Accepted\" a where a.\"UUID2\" = "
                                  "\"DB_NewData\".\"UUID2\" and a.\"Content\" = \"DB_NewData\".\"Content\")";

static const QString isBlocked =
    "exists (select 1 from \"DB_Notice\" b where b.\"Entry\" = \"DB_NewData\".\"UUID2\")";

std::shared_ptr<DB_NewData> Outbox::find(const QString &UUID) const
{
    return m_database.Find<DB_NewData>("UUID2", UUID);
}

// Acceptance is checked first, as in the SQL conditions above, so a message that still exists
// doesn't make an accepted entry Blocked.
Outbox::State Outbox::state(const DB_NewData &entry) const
{
    const auto accepted = m_database.Find<DB_Accepted>("UUID2", entry.UUID2);
    if (accepted && accepted->Content == entry.Content)
        return State::Accepted;
    return m_database.Find<DB_Notice>("Entry", entry.UUID2) ? State::Blocked : State::Waiting;
}

QStringList Outbox::unsent(const RecordType &type) const
{
    QStringList unsent;
    const SqlBuilder sql("select \"UUID2\" from \"DB_NewData\" where \"_Type\" = ? and not " + isAccepted +
                             " order by rowid",
                         {type.name});
    for (const auto &entry : m_database.GetItems<DB_NewData>(sql))
        unsent.append(entry->UUID2);
    return unsent;
}

QStringList Outbox::unsent(State state) const
{
    QStringList unsent;
    // Every state but Blocked selects the waiting entries, even Accepted.
    const SqlBuilder sql("select \"UUID2\" from \"DB_NewData\" where not " + isAccepted +
                         (state == State::Blocked ? " and " : " and not ") + isBlocked + " order by rowid");
    for (const auto &entry : m_database.GetItems<DB_NewData>(sql))
        unsent.append(entry->UUID2);
    return unsent;
}

bool Outbox::hasUnsent(SQLiteConnection &connection)
{
    return connection.ExecuteScalar<int>({"select count(*) from \"DB_NewData\" where not " + isAccepted}) > 0;
}

QList<std::shared_ptr<DB_NewData>> Outbox::unsentOf(const QString &account) const
{
    return m_database.GetItems<DB_NewData>({"select * from \"DB_NewData\" where not " + isAccepted +
                                                " and ifnull(\"Account\", '') in ('', ?) order by rowid",
                                            {account}});
}

std::shared_ptr<DB_TableBase> Outbox::unsentRecord(const RecordType &type, const SqlValue &key) const
{
    const auto entry = m_database.GetItem<DB_NewData>(
        {"select * from \"DB_NewData\" where \"_Type\" = ? and \"Key\" = ? and not " + isAccepted +
             " order by rowid desc",
         {type.name, key.toString()}});
    return entry ? entry->Record(type) : nullptr;
}

std::shared_ptr<DB_Edit> Outbox::editOf(const QString &UUID) const
{
    return m_database.Find<DB_Edit>("UUID2", UUID);
}

std::shared_ptr<DB_TableBase> Outbox::rowWith(const RecordType &type, const QString &column,
                                              const SqlValue &value) const
{
    // Only the value is bound. The column becomes part of the SQL text, so it must be a column
    // name from the code, never user input.
    const QString &table = TableMapping::of(type).TableName;
    return m_database.GetItems(type, {QString("select * from %1 where %2 = ?").arg(table, column), {value}})
        .value(0);
}

bool Outbox::hasRow(const RecordType &type, const QString &UUID) const
{
    const SqlBuilder rows("select count(*) from " + TableMapping::of(type).TableName + " where \"UUID\" = ?",
                          {UUID});
    return m_database.GetItemsExecuteScalar(rows) > 0;
}

// The accepted new records whose rows haven't been downloaded: the one with this key, or all if it is null.
QList<std::shared_ptr<DB_Accepted>> Outbox::awaited(const RecordType &table, const QString &key) const
{
    SqlBuilder sql;
    sql.select("*").from<DB_Accepted>("a").where("a.\"Table\" = ?", {table.name});
    sql.where("a.\"Content\" is not null");
    if (!key.isNull())
        sql.where("a.\"Key\" = ?", {key});
    return m_database.GetItems<DB_Accepted>(sql);
}

QList<std::shared_ptr<DB_Accepted>> Outbox::awaitingAll() const
{
    return m_database.GetItems<DB_Accepted>(
        R"(select * from "DB_Accepted" where "NeedsAll" and "Content" is not null)");
}

const RecordType &Outbox::typeOf(const DB_NewData &entry) const
{
    // Dereferences the result without a check, so the class must exist in `Tables`. Call isKnown()
    // first if the entry may come from another version of the app.
    return **std::ranges::find(m_database.Tables, entry._Type, &RecordType::name);
}

bool Outbox::isKnown(const DB_NewData &entry) const
{
    return std::ranges::find(m_database.Tables, entry._Type, &RecordType::name) != m_database.Tables.end();
}

QString Outbox::subject(const RecordType &type, const DB_NewData &entry) const
{
    // A stored subject wins. Otherwise it is computed from the record, and if that is unreadable
    // or gives nothing, the general `Kind` is used.
    const auto *thing = type.marker<ISubject>();
    const auto record = thing && entry.Subject.isEmpty() ? entry.Record(type) : nullptr;
    const QString subject = record ? thing->Subject(*record, m_database) : entry.Subject;
    return Translator::Translate(subject.isEmpty() && thing ? thing->Kind : subject);
}

bool Outbox::wasAccepted(const QString &UUID) const
{
    // Ignores the content, unlike state(): a record that was accepted and then saved with other
    // content gives true here, but is Waiting there.
    return m_database.Find<DB_Accepted>("UUID2", UUID) != nullptr;
}

bool Outbox::wasCreatedHere(const RecordType &table, int key) const
{
    return m_database.GetItemsExecuteScalar(
               {R"(select count(*) from "DB_Accepted" where "Table" = ? and "Key" = ?)",
                {table.name, QString::number(key)}}) > 0;
}

void Outbox::put(const DB_TableBase &record, const QString &UUID, const QString &account, bool repeats)
{
    DB_NewData entry;
    entry.UUID = entry.UUID2 = UUID;
    entry.Account = account;
    entry.Repeats = repeats;
    entry.SetRecord(record);
    if (const auto *thing = record.ownType().marker<ISubject>())
        entry.Subject = thing->Subject(record, m_database);
    m_database.connection().InsertOrReplace(entry);
}

void Outbox::rewrite(const DB_TableBase &mine, DB_Edit *edit)
{
    // This entry is never saved; it only converts the record to `Content` and `Key`. The update
    // keeps the account, the subject and the rowid, and with it the place in the queue.
    DB_NewData entry;
    entry.SetRecord(mine);
    m_database.Execute({"update \"DB_NewData\" set \"Content\" = ?, \"Key\" = ? where \"UUID2\" = ?",
                        {entry.Content, entry.Key, mine.UUID}});
    if (edit)
        m_database.connection().InsertOrReplace(*edit);
}

void Outbox::note(DB_Edit &edit, const DB_TableBase &row, const DB_TableBase &record)
{
    // Starts from an empty list, so columns that no longer differ from the row are forgotten. The
    // edit is only changed in memory: the caller has to save it.
    edit.Columns = DB_Edit::withNames({}, Columns::changed(row, record));
    DB_NewData before;
    before.SetRecord(row);
    edit.Before = before.Content;
    edit.Tried = QString();
}

void Outbox::keepSaver(const QString &UUID, const DB_NewData &entry)
{
    m_database.Execute({"update \"DB_NewData\" set \"Account\" = ?, \"Subject\" = ifnull(\"Subject\", ?) "
                        "where \"UUID2\" = ?",
                        {entry.Account, entry.Subject, UUID}});
    keepWork(UUID, entry.UUID2);
}

void Outbox::keepWork(const QString &UUID, const QString &cause)
{
    const int earlier = m_database.SavedWith.value(UUID);
    // For example, if the entry has 3 and its cause 5, it gets 5; if it has 7, it keeps 7. A
    // missing value counts as 0.
    m_database.SavedWith[UUID] = std::max(earlier, m_database.SavedWith.value(cause));
}

void Outbox::drop(const DB_NewData &sent)
{
    // The content is compared because the user may have saved the record again during sending.
    // Then the newer entry survives, and its edit and messages must stay as well.
    m_database.Execute(
        {"delete from \"DB_NewData\" where \"UUID2\" = ? and \"Content\" = ?", {sent.UUID2, sent.Content}});
    if (find(sent.UUID2))
        return;
    m_database.Execute({"delete from \"DB_Edit\" where \"UUID2\" = ?", {sent.UUID2}});
    m_database.Execute({"delete from \"DB_Notice\" where \"Entry\" = ?", {sent.UUID2}});
}

void Outbox::dropRemains()
{
    m_database.Execute(
        "delete from \"DB_Edit\" where \"UUID2\" not in (select \"UUID2\" from \"DB_NewData\")");
    // Messages without an entry are kept. The null check is needed for an empty outbox, where
    // `null not in (...)` is true and would delete them.
    m_database.Execute("delete from \"DB_Notice\" where \"Entry\" is not null and \"Entry\" not in (select "
                       "\"UUID2\" from \"DB_NewData\")");
}

void Outbox::sendAgain(const QString &UUID)
{
    // Without the accepted row the entry is unsent again, and `Repeats` makes maySendAgain()
    // refuse a second time. Both must be saved together, or the record could be queued again and
    // again.
    Transaction together(m_database.connection());
    m_database.Execute({"delete from \"DB_Accepted\" where \"UUID2\" = ?", {UUID}});
    m_database.Execute({"update \"DB_NewData\" set \"Repeats\" = 1 where \"UUID2\" = ?", {UUID}});
    together.commit();
}

bool Outbox::maySendAgain(const QString &UUID) const
{
    const auto entry = find(UUID);
    return entry && !entry->Repeats && state(*entry) == State::Accepted;
}
