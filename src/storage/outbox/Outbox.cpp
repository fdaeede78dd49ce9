#include "storage/outbox/Outbox.h"

#include "platform/data/UUID.h"
#include "storage/database/DB_Accepted.h"
#include "storage/database/DB_Edit.h"
#include "storage/database/DB_Notice.h"
#include "storage/outbox/AcceptedEdits.h"
#include "storage/outbox/Colleagues.h"
#include "storage/outbox/Columns.h"
#include "storage/outbox/Merging.h"
#include "storage/schema/SyncSteps.h"
#include "storage/sqlite/TableMapping.h"
#include "storage/sqlite/Transaction.h"

static const QString isAccepted = "exists (select 1 from \"DB_Accepted\" a where a.\"UUID2\" = "
                                  "\"DB_NewData\".\"UUID2\" and a.\"Content\" = \"DB_NewData\".\"Content\")";

static const QString isBlocked =
    "exists (select 1 from \"DB_Notice\" b where b.\"Entry\" = \"DB_NewData\".\"UUID2\")";

QStringList Outbox::due(const RecordType &type) const
{
    QStringList due = unsent(type);
    if (!due.isEmpty())
        due.removeIf([later = waitingForGround()](const QString &UUID) { return later.contains(UUID); });
    return due;
}

QStringList Outbox::waiting(const RecordType &type) const
{
    QStringList waiting = due(type);
    waiting.removeIf(
        [this](const QString &UUID) { return m_database.Find<DB_Notice>("Entry", UUID) != nullptr; });
    return waiting;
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

bool Outbox::isEmpty() const
{
    return m_database.GetItemsExecuteScalar({"select count(*) from \"DB_NewData\" where not " + isAccepted +
                                             " and not " + isBlocked}) == 0;
}

bool Outbox::hasUnsent(SQLiteConnection &connection)
{
    return connection.ExecuteScalar<int>({"select count(*) from \"DB_NewData\" where not " + isAccepted}) > 0;
}

std::shared_ptr<DB_NewData> Outbox::find(const QString &UUID) const
{
    return m_database.Find<DB_NewData>("UUID2", UUID);
}

Outbox::State Outbox::state(const DB_NewData &entry) const
{
    const auto accepted = m_database.Find<DB_Accepted>("UUID2", entry.UUID2);
    if (accepted && accepted->Content == entry.Content)
        return State::Accepted;
    return m_database.Find<DB_Notice>("Entry", entry.UUID2) ? State::Blocked : State::Waiting;
}

std::shared_ptr<void> Outbox::editOf(const RecordType &type, const SqlValue &key) const
{
    const auto entry = m_database.GetItem<DB_NewData>(
        {"select * from \"DB_NewData\" where \"_Type\" = ? and \"Key\" = ? and not " + isAccepted +
             " order by rowid desc",
         {type.name, key.toString()}});
    return entry ? entry->Record(type) : nullptr;
}

Task Outbox::send(QString UUID, const RecordType &type, OutboxConnection &server)
{
    const bool isReady = co_await prepare(UUID, type, server);
    const std::shared_ptr<DB_NewData> entry = isReady ? decide(UUID, type, server) : nullptr;
    if (entry)
        co_await sendRecord(*entry, type, server);
}

TaskOf<bool> Outbox::prepare(QString UUID, const RecordType &type, OutboxConnection &server)
{
    auto entry = find(UUID);
    if (!entry || state(*entry) == State::Accepted)
        co_return false;
    const auto saved = entry->Record(type);
    if (!saved || isDeletedByOthers(type, saved.get())) { // no photos are sent for a deleted thing
        if (saved)
            co_await server.pull(); // it may be there again
        entry = find(UUID);
        if (!entry || block(type, *entry))
            co_return false;
    }
    // Sent photos get their names, a pull may merge the entry, and the user may save it again with new
    // photos.
    bool hasChanged = true, photosWereSent = false;
    while (entry && hasChanged) {
        const QString content = entry->Content;
        const auto record = entry->Record(type);
        if (!co_await server.sendPhotos(entry.get(), record.get()))
            co_return false;
        entry = find(UUID);
        hasChanged = entry && entry->Content != content;
        photosWereSent |= hasChanged;
        if (!entry || hasChanged || !needsPull(type, *entry))
            continue;
        co_await server.pull(std::exchange(photosWereSent, false));
        entry = find(UUID);
        hasChanged = entry && entry->Content != content;
    }
    co_return entry != nullptr;
}

std::shared_ptr<DB_NewData> Outbox::decide(const QString &UUID, const RecordType &type,
                                           OutboxConnection &server)
{
    auto entry = join(type, find(UUID)); // it may now be the edit of another row, with another UUID
    if (entry && dropLateStep(entry->UUID2))
        entry = find(entry->UUID2); // changes that don't belong to the step remain
    if (!entry || block(type, *entry))
        return nullptr;
    const auto placed = Merging::withoutUnplaced(type, entry->Record(type).get());
    if (!placed)
        return entry;
    // The stored entry keeps the other photos, so it stays waiting after this version was accepted.
    server.noteUnplaced(*entry);
    const auto changes = this->changes(entry->UUID2);
    const auto before = changes ? rowBefore(*changes, type) : nullptr;
    if (before && Columns::changed(type, before.get(), placed.get()).isEmpty())
        return nullptr;
    entry->SetRecord(type, placed.get());
    return entry;
}

Task Outbox::sendRecord(DB_NewData entry, const RecordType &type, OutboxConnection &server)
{
    const auto record = entry.Record(type);
    noteSending(type, entry);
    const std::shared_ptr<void> row = co_await server.send(record.get());
    if (!row)
        co_return;
    Transaction together(m_database.connection());
    // Queues the records that follow from this one, such as the photos of a count.
    const auto *late = type.marker<ILateUploadPic>();
    if (late && !late->LateUploadPic(record.get(), row.get(), entry, m_database)) {
        server.fail();
        co_return;
    }
    accept(entry, type, row.get());
    together.commit();
}

void Outbox::edit(const QString &UUID, const RecordType &type,
                  const std::function<void(void *record)> &change)
{
    Transaction together(m_database.connection());
    const auto entry = find(UUID);
    if (const std::shared_ptr<void> record = entry ? entry->Record(type) : nullptr) {
        change(record.get());
        saveAfter(*entry, type, record.get());
    }
    together.commit();
}

void Outbox::saveAfter(const DB_NewData &cause, const RecordType &type, void *record)
{
    Transaction together(m_database.connection());
    QString &UUID = type.field(u"UUID")->value<QString>(record);
    const auto waiting = find(UUID);
    m_database.PutItem(type, record, UUID);
    keepSaver(UUID, waiting ? *waiting : cause);
    together.commit();
}

bool Outbox::moveResult(const RecordType &type, void *edit, const void *row)
{
    const QString UUID = type.field(u"UUID")->value<QString>(edit);
    const auto entry = find(UUID);
    const auto changes = this->changes(UUID);
    const auto before = changes ? rowBefore(*changes, type) : nullptr;
    const QString moved = entry ? move(type, before.get(), edit, row) : QString();
    if (moved.isNull())
        return false;
    keepSaver(moved, *entry);
    drop(*entry);
    return true;
}

// Saves the edit of a row that others have filled in or deleted as an edit of another row, or as a new
// record. Returns the UUID of the new entry, or null if the edit wasn't moved.
QString Outbox::move(const RecordType &type, const void *before, void *edit, const void *row)
{
    const auto *step = type.marker<IMoveResult>();
    if (!step || !step->MoveResult(edit, row, m_database))
        return {};
    const QString &UUID = type.field(u"UUID")->value<QString>(edit);
    const auto other = UUID.isEmpty() || !before ? nullptr : rowWith(type, "\"UUID\"", UUID);
    const auto moved = other ? Merging::merged(type, before, edit, other.get()) : Columns::copyOf(type, edit);
    QString &saved = type.field(u"UUID")->value<QString>(moved.get());
    m_database.PutItem(type, moved.get(), saved);
    return saved;
}

std::shared_ptr<void> Outbox::rowWith(const RecordType &type, const QString &column,
                                      const SqlValue &value) const
{
    const QString &table = TableMapping::of(type).TableName;
    return m_database.GetItems(type, {QString("select * from %1 where %2 = ?").arg(table, column), {value}})
        .value(0);
}

void Outbox::keepSaver(const QString &UUID, const DB_NewData &entry)
{
    m_database.Execute({"update \"DB_NewData\" set \"Account\" = ?, \"Subject\" = ifnull(\"Subject\", ?) "
                        "where \"UUID2\" = ?",
                        {entry.Account, entry.Subject, UUID}});
}

bool Outbox::needsPull(const RecordType &type, const DB_NewData &entry) const
{
    const auto record = entry.Record(type);
    const auto changes = this->changes(entry.UUID2);
    return (changes && changes->IsGround) ||
           (record && (isOneOf(type, record.get()) || !owners(type).empty() ||
                       !TableMapping::of(type).key(record.get()).isEmpty()));
}

std::shared_ptr<DB_Edit> Outbox::changes(const QString &UUID) const
{
    return m_database.Find<DB_Edit>("UUID2", UUID);
}

// The columns that the user has set to the value that they already had: see Database::PutItem().
static QStringList unchangedIn(const QString &columns, const RecordType &type, const void *shown,
                               const void *edit)
{
    if (!shown)
        return {};
    QStringList unchanged = columns.split('\n', Qt::SkipEmptyParts);
    for (const QString &changed : Columns::changed(type, shown, edit))
        unchanged.removeOne(changed);
    return unchanged;
}

std::shared_ptr<void> Outbox::receive(const RecordType &type, std::shared_ptr<void> edit, const void *row)
{
    if (wasOvertaken(type, edit.get(), row)) // changes that don't belong to the step remain
        edit = editOf(type, TableMapping::of(type).key(row));
    if (!edit || (Columns::isDeleted(type, row) && !Columns::isDeleted(type, edit.get())))
        return nullptr; // block() decides what happens to an edit of a deleted row
    const QString UUID = type.field(u"UUID")->value<QString>(edit.get());
    // Null for entries of an earlier version, in which the whole record counts as changed.
    const auto known = changes(UUID);
    if (const auto entry = known ? nullptr : find(UUID)) // that version may have lacked some columns
        edit = DB_NewData::RecordIn(entry->Content, type, Columns::copyOf(type, row));
    DB_Edit changes = known ? *known : DB_Edit();
    const auto shown = rowBefore(changes, type);
    // The row is unchanged, and no earlier attempt can have reached the server.
    if (shown && !changes.IsGround && changes.Tried.isEmpty() &&
        Columns::changed(type, shown.get(), row).isEmpty())
        return edit;
    AcceptedEdits accepted(m_database);
    if (!accepted.isAsSent(type, row) && moveResult(type, edit.get(), row)) {
        accepted.drop(type, row); // they have moved with the edit
        return nullptr;
    }
    const auto tried = DB_NewData::RecordIn(changes.Tried, type);
    const auto before = Merging::basis(type, shown, tried, row);
    if (before && before != tried) { // others may also have overwritten earlier edits
        const Merging::Overwritten overwritten = accepted.receive(type, row);
        for (const QString &column : overwritten.columns)
            Columns::copy(*type.field(column), overwritten.before.get(), before.get());
    }
    const auto now = Merging::merged(type, before.get(), edit.get(), row, changes.Columns.split('\n'));
    if (changes.IsGround)
        repeatStep(type, now.get(), row, changes);
    if (known) {
        const QStringList touched = unchangedIn(changes.Columns, type, shown.get(), edit.get());
        note(changes, type, row, now.get());
        changes.Columns = joined(changes.Columns, touched);
    }
    rewrite(type, now.get(), changes);
    return now;
}

// True for the result of a count or round, as opposed to a later step in the same row.
static bool isResult(const RecordType &type, const void *record)
{
    const auto *step = type.marker<IMoveResult>();
    return step && !(step->Continues && step->Continues(record));
}

// True if others have saved their own result in the row, so that receive() has to move ours.
bool Outbox::isFilledByOthers(const RecordType &type, const void *mine, const void *row) const
{
    return isResult(type, row) && !AcceptedEdits(m_database).isAsSent(type, row) &&
           type.marker<IMoveResult>()->MoveResult(Columns::copyOf(type, mine).get(), row, m_database);
}

bool Outbox::restore(const RecordType &type, const void *row)
{
    AcceptedEdits accepted(m_database);
    const QList<Merging::AcceptedEdit> edits = accepted.of(type, row);
    if (edits.isEmpty() || Columns::isDeleted(type, row))
        return false;
    Merging::Overwritten overwritten{edits.first().before, edits.last().mine};
    // If others have saved their own count or round in this row, receive() moves ours as a whole.
    if (!isFilledByOthers(type, overwritten.mine.get(), row)) {
        overwritten = accepted.receive(type, row);
        if (overwritten.columns.isEmpty())
            return false;
    }
    DB_Edit changes;
    changes.UUID = changes.UUID2 = type.field(u"UUID")->value<QString>(overwritten.mine.get()) = newUUID();
    note(changes, type, overwritten.before.get(), overwritten.mine.get());
    if (!isResult(type, overwritten.mine.get()) &&
        Columns::state(type, overwritten.mine.get()) != Columns::state(type, overwritten.before.get())) {
        changes.IsGround = true; // others may change the state again before it is sent
        changes.Step = newUUID();
        changes.StepColumns = changes.Columns;
    }
    Transaction together(m_database.connection());
    put(type, overwritten.mine.get(), changes.UUID2, edits.last().account, true);
    m_database.connection().InsertOrReplace(recordType<DB_Edit>(), &changes);
    together.commit();
    return true;
}

// Updates a waiting edit after its row has changed on the server.
void Outbox::rewrite(const RecordType &type, const void *edit, DB_Edit &changes)
{
    DB_NewData entry;
    entry.SetRecord(type, edit);
    m_database.Execute({"update \"DB_NewData\" set \"Content\" = ?, \"Key\" = ? where \"UUID2\" = ?",
                        {entry.Content, entry.Key, type.field(u"UUID")->value<QString>(edit)}});
    if (!changes.UUID2.isEmpty())
        m_database.connection().InsertOrReplace(recordType<DB_Edit>(), &changes);
}

void Outbox::accept(const DB_NewData &sent, const RecordType &table, const void *row)
{
    Transaction together(m_database.connection());
    release(sent);
    if (hasRow(table, sent.UUID2)) {
        if (sent.Repeats)
            AcceptedEdits(m_database).repeat(table, sent, row);
        else if (const auto changes = this->changes(sent.UUID2))
            AcceptedEdits(m_database).keep(table, sent, changes->Before, row);
        keepLater(sent, table);
        drop(sent);
        return together.commit();
    }
    DB_Accepted accepted;
    accepted.UUID = accepted.UUID2 = sent.UUID2;
    accepted.Table = table.name;
    if (row)
        accepted.Key = TableMapping::of(table).key(row).toString();
    accepted.Content = sent.Content;
    m_database.connection().InsertOrReplace(recordType<DB_Accepted>(), &accepted);
    if (const auto now = find(sent.UUID2); now && now->Content != sent.Content && now->_Type == table.name)
        edit(sent.UUID2, table, [](void *) {}); // gives the key to the version that was saved meanwhile
    together.commit();
}

bool Outbox::hasRow(const RecordType &type, const QString &UUID) const
{
    const SqlBuilder rows("select count(*) from " + TableMapping::of(type).TableName + " where \"UUID\" = ?",
                          {UUID});
    return m_database.GetItemsExecuteScalar(rows) > 0;
}

// If the record was saved again while it was sent, notes what differs from the version that was sent.
void Outbox::keepLater(const DB_NewData &sent, const RecordType &type)
{
    const auto now = find(sent.UUID2);
    const auto changes = this->changes(sent.UUID2);
    if (!changes || !now || now->Content == sent.Content || now->_Type != type.name)
        return;
    note(*changes, type, sent.Record(type).get(), now->Record(type).get());
    m_database.connection().InsertOrReplace(recordType<DB_Edit>(), changes.get());
}

void Outbox::drop(const DB_NewData &sent)
{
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
    m_database.Execute("delete from \"DB_Notice\" where \"Entry\" is not null and \"Entry\" not in (select "
                       "\"UUID2\" from \"DB_NewData\")");
}

bool Outbox::wasAccepted(const QString &UUID) const
{
    return m_database.Find<DB_Accepted>("UUID2", UUID) != nullptr;
}

bool Outbox::wasCreatedHere(const RecordType &table, int key) const
{
    return m_database.GetItemsExecuteScalar(
               {R"(select count(*) from "DB_Accepted" where "Table" = ? and "Key" = ?)",
                {table.name, QString::number(key)}}) > 0;
}

bool Outbox::concerns(const RecordType &table) const
{
    return m_database.GetItemsExecuteScalar(
               {R"(select exists (select 1 from "DB_NewData" where "_Type" = ?) or )"
                R"(exists (select 1 from "DB_SentEdit" where "Table" = ?) or )"
                R"(exists (select 1 from "DB_Accepted" where "Table" = ?))",
                {table.name, table.name, table.name}}) > 0;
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

void Outbox::settle(const RecordType &table, const QString &key)
{
    const auto downloaded = awaited(table, key);
    if (downloaded.isEmpty())
        return;
    Transaction together(m_database.connection());
    for (const auto &accepted : downloaded) {
        DB_NewData sent;
        sent.UUID2 = accepted->UUID2;
        sent.Content = accepted->Content;
        drop(sent);
        m_database.Execute({R"(update "DB_Accepted" set "Content" = null where "UUID2" = ?)", {sent.UUID2}});
    }
    together.commit();
}

bool Outbox::maySendAgain(const QString &UUID) const
{
    const auto entry = find(UUID);
    return entry && !entry->Repeats && state(*entry) == State::Accepted;
}

void Outbox::sendAgain(const QString &UUID)
{
    Transaction together(m_database.connection());
    m_database.Execute({"delete from \"DB_Accepted\" where \"UUID2\" = ?", {UUID}});
    m_database.Execute({"update \"DB_NewData\" set \"Repeats\" = 1 where \"UUID2\" = ?", {UUID}});
    together.commit();
}
