// Entries that can't be sent, because others have deleted the row that they change or a record that they
// belong to, or because this version of the app can't read them. They stay blocked until the deleted thing is
// there again, or until their author deletes them.
#include "storage/outbox/Outbox.h"

#include "core/texts/Translator.h"
#include "platform/data/UUID.h"
#include "storage/database/DB_Edit.h"
#include "storage/database/DB_Notice.h"
#include "storage/outbox/Colleagues.h"
#include "storage/outbox/Columns.h"
#include "storage/schema/SyncSteps.h"
#include "storage/sqlite/TableMapping.h"
#include "storage/sqlite/Transaction.h"

Database::Schemes Outbox::owners(const RecordType &type)
{
    Database::Schemes owners;
    for (const FieldInfo &column : type.fields) {
        const auto *part = column.marker<TableMarkers::PartOf>();
        if (!part)
            continue;
        const RecordType &owner = part->Owner(type.create().get());
        for (const RecordType *further : Outbox::owners(owner))
            owners.push_back(further);
        owners.push_back(&owner);
    }
    return owners;
}

bool Outbox::isDeletedByOthers(const RecordType &type, const void *record) const
{
    const TableMapping &mapping = TableMapping::of(type);
    const SqlValue key = mapping.PK ? mapping.key(record) : SqlValue();
    return (!key.isEmpty() && isGone(type, key)) || hasDeletedOwner(type, record);
}

bool Outbox::hasDeletedOwner(const RecordType &type, const void *record) const
{
    return std::ranges::any_of(type.fields, [&](const FieldInfo &column) {
        const auto *part = column.marker<TableMarkers::PartOf>();
        const SqlValue owner = part ? TableMapping::valueOf(column, record) : SqlValue();
        return !owner.isEmpty() && isGone(part->Owner(record), owner);
    });
}

bool Outbox::isGone(const RecordType &type, const SqlValue &key) const
{
    const TableMapping &mapping = TableMapping::of(type);
    const auto row = rowWith(type, mapping.KeyName, key);
    if (!row) {
        // An empty table may mean that the user lacks access rights, not that others have deleted the row.
        const bool isVisible =
            m_database.GetItemsExecuteScalar({"select exists (select 1 from " + mapping.TableName + ')'});
        return isVisible && awaited(type, key.toString()).isEmpty();
    }
    // The row may contain unsent changes of this device.
    const QString &UUID = type.field(u"UUID")->value<QString>(row.get());
    const auto changes = this->changes(UUID);
    const auto theirs = changes ? rowBefore(*changes, type) : find(UUID) ? nullptr : row;
    return theirs && (Columns::isDeleted(type, theirs.get()) || hasDeletedOwner(type, theirs.get()));
}

// What is known about an entry that this version of the app can't read.
static QString unreadable(const DB_NewData &entry, const QString &kind)
{
    const QString subject = Translator::Translate(entry.Subject), name = Translator::Translate(kind);
    QStringList texts{Translator::Translate("[[您有一筆紀錄無法讀取，未送出]]"), subject};
    if (!subject.contains(name))
        texts.append(name);
    texts.removeAll(QString());
    return texts.join('\n');
}

bool Outbox::block(const RecordType &type, const DB_NewData &entry)
{
    const auto *thing = type.marker<ISubject>();
    const auto record = entry.Record(type);
    const bool isBlocked = !record || isDeletedByOthers(type, record.get());
    Transaction together(m_database.connection());
    if (!isBlocked)
        m_database.Execute({"delete from \"DB_Notice\" where \"Entry\" = ?", {entry.UUID2}});
    else if (record)
        blockDeleted(type, entry, record.get());
    else if (state(entry) != State::Blocked) // another version of the app may be able to read it
        notify(entry.Account, unreadable(entry, thing ? thing->Kind : ""), entry.UUID2);
    together.commit();
    return isBlocked;
}

bool Outbox::isKnown(const DB_NewData &entry) const
{
    return std::ranges::find(m_database.Tables, entry._Type, &RecordType::name) != m_database.Tables.end();
}

void Outbox::blockUnknown()
{
    Transaction together(m_database.connection());
    // Earlier versions saved messages without a text for unreadable entries. block() saves them again.
    m_database.Execute("delete from \"DB_Notice\" where ifnull(\"Text\", '') = ''");
    for (const auto &entry :
         m_database.GetItems<DB_NewData>(R"(select "UUID2", "_Type" from "DB_NewData")")) {
        if (isKnown(*entry))
            continue;
        if (const auto unknown = find(entry->UUID2); state(*unknown) == State::Waiting)
            notify(unknown->Account, unreadable(*unknown, {}), unknown->UUID2);
    }
    together.commit();
}

void Outbox::blockDeleted(const RecordType &type, const DB_NewData &entry, void *record)
{
    const auto changes = this->changes(entry.UUID2);
    const auto ground = changes ? groundOf(*changes) : nullptr;
    const auto before = changes ? rowBefore(*changes, type) : nullptr;
    const bool wasDeleted = before && Columns::isDeleted(type, before.get());
    // Deleting what others have deleted needs no message.
    const bool isDone = (!wasDeleted && Columns::isDeleted(type, record)) ||
                        (before && Columns::changed(type, before.get(), record).isEmpty());
    if (ground && isDone)
        dropStep(*ground);
    else if (ground)
        overtake(*ground, nullptr);
    else if (isDone || !type.marker<ISubject>())
        revert(entry);
    else if (!moveResult(type, record, nullptr) && state(entry) != State::Blocked)
        notify(entry.Account, lossOf(type, entry), entry.UUID2);
    // Pages show the row as it is on the server. With its new UUID, it no longer belongs to the entry.
    if (wasDeleted && hasRow(type, entry.UUID2)) {
        type.field(u"UUID")->value<QString>(before.get()) = newUUID();
        m_database.connection().InsertOrReplace(type, before.get());
    }
}

QString Outbox::subject(const RecordType &type, const DB_NewData &entry) const
{
    const auto *thing = type.marker<ISubject>();
    const auto record = thing && entry.Subject.isEmpty() ? entry.Record(type) : nullptr;
    return Translator::Translate(record ? thing->Subject(record.get(), m_database) : entry.Subject);
}

QString Outbox::lossOf(const RecordType &type, const DB_NewData &entry) const
{
    QStringList texts{
        Translator::Translate("[[「{0}」已被刪除，您的紀錄未送出]]").replace("{0}", subject(type, entry))};
    for (const auto &saved : savedWith(entry)) {
        const RecordType &savedType = typeOf(*saved);
        const auto *thing = savedType.marker<ISubject>();
        const auto record = thing ? saved->Record(savedType) : nullptr;
        if (const QString summary = record ? thing->Summary(record.get()) : QString(); !summary.isEmpty())
            texts.append(Translator::Translate(summary));
    }
    return texts.join('\n');
}

void Outbox::notify(const QString &account, const QString &text, const QString &entry)
{
    DB_Notice notice;
    notice.UUID = notice.UUID2 = newUUID();
    notice.Account = account;
    notice.Text = text;
    notice.Entry = entry;
    m_database.connection().InsertOrReplace(recordType<DB_Notice>(), &notice);
    Colleagues::notice(text);
}

// All losses are listed in one message, because hundreds of records can share a photo.
void Outbox::tellLostPhoto(const RecordType &type, const DB_NewData &entry)
{
    constexpr int most = 10;
    const QString title = Translator::Translate("[[照片遺失，未能送出，請重新拍攝]]");
    const QString thing = subject(type, entry);
    for (const auto &notice : m_database.GetItems<DB_Notice>(
             {R"(select * from "DB_Notice" where "Entry" is null and "Account" is ?)", {entry.Account}})) {
        QStringList lines = notice->Text.split('\n');
        if (lines[0] != title)
            continue;
        if (!thing.isEmpty() && !lines.contains(thing))
            lines.append(lines.size() > most ? "…" : thing);
        lines.removeDuplicates();
        const QString text = lines.join('\n');
        m_database.Execute({R"(update "DB_Notice" set "Text" = ? where "UUID2" = ?)", {text, notice->UUID2}});
        return Colleagues::notice(text);
    }
    notify(entry.Account, thing.isEmpty() ? title : title + '\n' + thing);
}

QList<std::shared_ptr<DB_Notice>> Outbox::notices() const
{
    return m_database.GetItems<DB_Notice>({"select * from \"DB_Notice\" where \"Text\" != '' and "
                                           "ifnull(\"Account\", '') in ('', ?) order by rowid",
                                           {m_database.workplace.account}});
}

QStringList Outbox::photos(const DB_Notice &notice) const
{
    QStringList photos;
    const auto entry = find(notice.Entry);
    for (const auto &saved : entry ? savedWith(*entry) : QList<std::shared_ptr<DB_NewData>>()) {
        const auto *thing = isKnown(*saved) ? typeOf(*saved).marker<ISubject>() : nullptr;
        if (const auto record = thing ? saved->Record(typeOf(*saved)) : nullptr)
            photos += thing->Photos(record.get(), m_database);
    }
    photos.removeAll(QString());
    return photos;
}

void Outbox::close(const QString &notice)
{
    m_database.Execute({"delete from \"DB_Notice\" where \"UUID2\" = ? and \"Entry\" is null", {notice}});
}

// If the notice no longer exists, its entry has been sent or saved again meanwhile.
void Outbox::discard(const QString &notice)
{
    Transaction together(m_database.connection());
    const auto blocked = m_database.Find<DB_Notice>("UUID2", notice);
    m_database.Execute({"delete from \"DB_Notice\" where \"UUID2\" = ?", {notice}});
    if (const auto entry = blocked ? find(blocked->Entry) : nullptr) {
        for (const auto &saved : savedWith(*entry))
            revert(*saved);
    }
    together.commit();
}

// Drops an entry, and restores its row to the server's version.
void Outbox::revert(const DB_NewData &entry)
{
    if (!isKnown(entry))
        return drop(entry);
    const RecordType &type = typeOf(entry);
    const auto changes = this->changes(entry.UUID2);
    const auto before = changes && hasRow(type, entry.UUID2) ? rowBefore(*changes, type) : nullptr;
    if (before)
        m_database.connection().InsertOrReplace(type, before.get());
    drop(entry);
}
