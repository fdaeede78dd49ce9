/*
 * Keeps the queue of records to be sent and what is known about them. DB_NewData holds the
 * entries, DB_Edit what an entry changed of an existing row, and DB_Accepted what the server took
 * while the table here lacked the row; UUID2 links the three. noteSending() belongs before an
 * upload and accept() after it, and settle() clears up accepted entries once their rows have come.
 * Meanwhile follow(), giveWay(), wasOvertaken() and dropOrphans() reconcile waiting edits with the
 * server's rows.
 */
#include "storage/sync/SyncOutbox.h"

#include "core/tools/TaskHost.h"
#include "storage/database/DB_Accepted.h"
#include "storage/database/DB_Edit.h"
#include "storage/schema/SyncSteps.h"
#include "storage/sqlite/TableMapping.h"
#include "storage/sqlite/Transaction.h"
#include "storage/sync/Colleagues.h"

// The parenthesis of exists is left open, so that settle() can add conditions on a; each user must
// close it. An entry saved again after sending has another Content and therefore counts as not
// accepted.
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
    return m_database.Find<DB_NewData>("UUID2", UUID);
}

QHash<QString, std::shared_ptr<void>> SyncOutbox::edits(const RecordType &type) const
{
    QHash<QString, std::shared_ptr<void>> edits;
    for (const QString &UUID : waiting(type)) {
        const std::shared_ptr<void> record = find(UUID)->Record(type);
        if (!record)
            continue;
        // A record without a key can't be matched with a row. If several edits have the same key,
        // the last one in the queue remains.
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
        // The entry was read before PutItem(), so it still has the Account of whoever saved it
        // first.
        keepSaver(UUID, *entry);
    }
    together.commit();
}

bool SyncOutbox::giveWay(const RecordType &type, void *edit, const void *row)
{
    const auto *step = type.marker<IGiveWay>();
    // A reference into the edit: if GiveWay() changes the UUID, PutItem() and keepSaver() use the
    // new one, while before still identifies the old entry for drop().
    QString &UUID = type.field(u"UUID")->value<QString>(edit);
    const auto before = step ? find(UUID) : nullptr;
    if (!before || !step->GiveWay(edit, row, m_database))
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

std::shared_ptr<DB_Edit> SyncOutbox::changes(const QString &UUID) const
{
    return m_database.Find<DB_Edit>("UUID2", UUID);
}

static Task tellLater(QString text)
{
    // Listeners run in a later frame and not in the middle of the caller's transaction. The text
    // is a copy, because the caller's string may be gone by then.
    co_await nextFrame();
    Colleagues::told.raise(text);
}
void Colleagues::tell(const QString &text) { TaskHost::Instance()->start(tellLater(text)); }

void SyncOutbox::follow(const RecordType &type, void *edit, const void *row)
{
    const auto known = changes(type.field(u"UUID")->value<QString>(edit));
    DB_Edit changes = known ? *known : DB_Edit();
    changes.Follow(type, edit, row);
    if (known)
        changes.Set(type, row, edit);
    rewrite(type, edit, changes);
}

// An edit whose row followed the server's.
void SyncOutbox::rewrite(const RecordType &type, const void *edit, DB_Edit &changes)
{
    DB_NewData entry;
    entry.SetRecord(type, edit);
    // An update keeps the rowid, and with it the entry's place in waiting(), and leaves the
    // Account alone.
    m_database.Execute({"update \"DB_NewData\" set \"Content\" = ? where \"UUID2\" = ?",
                        {entry.Content, type.field(u"UUID")->value<QString>(edit)}});
    if (!changes.UUID2.isEmpty())
        m_database.connection().InsertOrReplace(recordType<DB_Edit>(), &changes);
}

void SyncOutbox::dropOrphans(const RecordType &type)
{
    const QString rows = "(select \"UUID\" from " + TableMapping::of(type).TableName + ')';
    // Finds edits whose row has vanished from the table. The exists condition spares them all
    // while the table is empty, since a table without rows doesn't show that a particular one was
    // deleted.
    const SqlBuilder orphans(
        "select * from \"DB_Edit\" where \"Columns\" is not null and \"UUID2\" in (select "
        "\"UUID2\" from \"DB_NewData\" where \"_Type\" = ?) and exists " +
            rows + " and \"UUID2\" not in " + rows,
        {type.name});
    Transaction together(m_database.connection());
    for (const auto &orphan : m_database.GetItems<DB_Edit>(orphans)) {
        if (orphan->IsGround)
            overtake(type, *orphan, nullptr);
        else
            drop(*find(orphan->UUID2));
    }
    together.commit();
}

bool SyncOutbox::wasOvertaken(const RecordType &type, const void *edit, const void *row)
{
    const auto changes = this->changes(type.field(u"UUID")->value<QString>(edit));
    const auto before = changes && changes->IsGround ? changes->RowBefore(type) : nullptr;
    const QString state = DB_Edit::StateOf(type, row);
    // Suppose the row had state A before the edit, and B was sent. A means that nobody has changed
    // it, and B that the upload arrived although its response was lost. With C, others were
    // faster.
    if (!before || state == DB_Edit::StateOf(type, before.get()) || state == changes->Sent)
        return false;
    overtake(type, *changes, row);
    return true;
}

void SyncOutbox::overtake(const RecordType &type, const DB_Edit &ground, const void *row)
{
    const auto record = find(ground.UUID2)->Record(type);
    if (const auto *step = type.marker<IOvertaken>(); step && record)
        Colleagues::tell(step->Overtaken(record.get(), row, m_database));
    const SqlBuilder parts(
        "select * from \"DB_Edit\" where \"Step\" = ? and \"UUID2\" in (select \"UUID2\" from "
        "\"DB_NewData\")",
        {ground.Step});
    for (const auto &part : m_database.GetItems<DB_Edit>(parts))
        dropPart(*part);
}

// The row is again as the server has it, but for what else was changed of it.
void SyncOutbox::dropPart(DB_Edit part)
{
    const auto entry = find(part.UUID2);
    const auto found = std::ranges::find(m_database.Tables, entry->_Type, &RecordType::name);
    const RecordType &type = **found;
    const auto record = entry->Record(type), before = part.RowBefore(type);
    // Without the row or its earlier state nothing can be restored, and the whole entry is
    // dropped.
    if (record && before && hasRow(type, part.UUID2)) {
        for (const QString &column : part.StepColumns.split('\n', Qt::SkipEmptyParts))
            DB_Edit::Copy(*type.field(column), before.get(), record.get());
        part.Set(type, before.get(), record.get());
        part.Step = part.StepColumns = part.Sent = QString();
        part.IsGround = false;
        m_database.connection().InsertOrReplace(type, record.get());
        // If the step set one column and the entry also changed another, the first has its old
        // value again and the entry stays for the second.
        if (!part.Columns.isEmpty())
            return rewrite(type, record.get(), part);
    }
    drop(*entry);
}

Database::Schemes SyncOutbox::grounds(const RecordType &type) const
{
    // Leads from the entries of this class to their steps, and from there to the classes of the
    // steps' ground edits. The class itself can be among them.
    const SqlBuilder sql(
        "select distinct n.\"_Type\" from \"DB_Edit\" g join \"DB_NewData\" n on n.\"UUID2\" = "
        "g.\"UUID2\" where g.\"IsGround\" and g.\"Step\" in (select e.\"Step\" from \"DB_Edit\" e "
        "join \"DB_NewData\" w on w.\"UUID2\" = e.\"UUID2\" where w.\"_Type\" = ?)",
        {type.name});
    Database::Schemes grounds;
    for (const auto &entry : m_database.GetItems<DB_NewData>(sql))
        grounds.push_back(*std::ranges::find(m_database.Tables, entry->_Type, &RecordType::name));
    return grounds;
}

void SyncOutbox::noteSending(const RecordType &type, const void *edit)
{
    // wasOvertaken() compares the server's row with this state. It must be stored before the
    // upload, as the response may be lost.
    m_database.Execute({"update \"DB_Edit\" set \"Sent\" = ? where \"UUID2\" = ? and \"IsGround\"",
                        {DB_Edit::StateOf(type, edit), type.field(u"UUID")->value<QString>(edit)}});
}

void SyncOutbox::accept(const DB_NewData &sent, const RecordType &table, const void *row)
{
    Transaction together(m_database.connection());
    // If the row is already here, the entry can go at once. Otherwise it stays, left out of
    // waiting() because of DB_Accepted, until settle() removes it.
    if (hasRow(table, sent.UUID2)) {
        keepLater(sent, table);
        drop(sent);
        return together.commit();
    }
    DB_Accepted accepted;
    accepted.UUID = accepted.UUID2 = sent.UUID2;
    accepted.Table = table.name;
    accepted.Key = TableMapping::of(table).key(row).toString();
    accepted.Content = sent.Content;
    m_database.connection().InsertOrReplace(recordType<DB_Accepted>(), &accepted);
    if (const auto now = find(sent.UUID2); now && now->Content != sent.Content && now->_Type == table.name)
        edit(sent.UUID2, table, [](void *) {}); // what was saved meanwhile takes the key
    together.commit();
}

bool SyncOutbox::hasRow(const RecordType &type, const QString &UUID) const
{
    const SqlBuilder rows("select count(*) from " + TableMapping::of(type).TableName + " where \"UUID\" = ?",
                          {UUID});
    return m_database.GetItemsExecuteScalar(rows) > 0;
}

// What was saved while that was sent changes the row as the server has it by now.
void SyncOutbox::keepLater(const DB_NewData &sent, const RecordType &type)
{
    const auto now = find(sent.UUID2);
    const auto changes = this->changes(sent.UUID2);
    if (!changes || !now || now->Content == sent.Content || now->_Type != type.name)
        return;
    // The sent version becomes the base: if B was sent and C was saved meanwhile, the change from
    // B to C remains to be sent.
    changes->Set(type, sent.Record(type).get(), now->Record(type).get());
    m_database.connection().InsertOrReplace(recordType<DB_Edit>(), changes.get());
}

void SyncOutbox::drop(const DB_NewData &sent)
{
    // An entry saved again since then has another Content and survives, together with its DB_Edit.
    m_database.Execute(
        {"delete from \"DB_NewData\" where \"UUID2\" = ? and \"Content\" = ?", {sent.UUID2, sent.Content}});
    dropEdits();
}

// Of entries that are gone.
void SyncOutbox::dropEdits()
{
    m_database.Execute(
        "delete from \"DB_Edit\" where \"UUID2\" not in (select \"UUID2\" from \"DB_NewData\")");
}

bool SyncOutbox::wasAccepted(const QString &UUID) const
{
    // Still true after settle(), which clears the Content but keeps the DB_Accepted row.
    return m_database.Find<DB_Accepted>("UUID2", UUID) != nullptr;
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
    // A null key covers the whole table, because ifnull() then yields the row's own Key; with key
    // 7, just the rows with Key 7 match. Unlike =, the operator "is" also holds between two nulls.
    const QString came = "a.\"Table\" = ? and ifnull(?, a.\"Key\") is a.\"Key\"";
    Transaction together(m_database.connection());
    // Must run before Content is cleared below, because isAccepted compares it.
    m_database.Execute(
        {"delete from \"DB_NewData\" where " + isAccepted + " and " + came + ')', {table.name, key}});
    dropEdits();
    m_database.Execute(
        {"update \"DB_Accepted\" as a set \"Content\" = null where " + came, {table.name, key}});
    together.commit();
}
