/*
 * Decides which outbox entries are held back, and keeps a DB_Notice for each author, linked to the
 * entry by its UUID2. The columns IsRefused and LacksRight tell the reasons apart, so that one
 * kind of message can be withdrawn without the others. Texts, photos and discarding all cover the
 * work that ProcessSteps::savedWith() finds for an entry, not just the entry itself. block(),
 * blockUnknown(), refuse() and discard() each use one transaction, so that messages, outbox and
 * rows change together.
 */
#include "storage/outbox/BlockedWork.h"

#include "core/texts/Translator.h"
#include "platform/data/UUID.h"
#include "storage/database/DB_Edit.h"
#include "storage/database/DB_Notice.h"
#include "storage/database/DB_SentPhoto.h"
#include "storage/outbox/Columns.h"
#include "storage/outbox/Deletions.h"
#include "storage/outbox/ProcessSteps.h"
#include "storage/outbox/Receiving.h"
#include "storage/outbox/WorkMessages.h"
#include "storage/schema/SyncHooks.h"
#include "storage/sqlite/Transaction.h"

#include <QFile>

// What is known about an entry that this version of the app can't read.
static QString unreadable(const DB_NewData &entry, const QString &kind)
{
    const QString subject = Translator::Translate(entry.Subject), name = Translator::Translate(kind);
    QStringList texts{Translator::Translate("[[您有一筆紀錄無法讀取，未送出]]"), subject};
    // Adds the kind only if the subject doesn't mention it already. An empty kind counts as
    // contained in the subject.
    if (!subject.contains(name))
        texts.append(name);
    texts.removeAll(QString());
    return texts.join('\n');
}

bool BlockedWork::block(const RecordType &type, const DB_NewData &entry)
{
    const auto *thing = type.marker<ISubject>();
    const auto record = entry.Record(type);
    const bool isBlocked = !record || Deletions(m_database).isDeletedByOthers(*record);
    Transaction together(m_database.connection());
    // What the server refuses stays blocked while it is tried again.
    m_database.Execute({R"(delete from "DB_Notice" where "Entry" = ? and ifnull("IsRefused", 0) = ?)",
                        {entry.UUID2, int(isBlocked)}});
    if (isBlocked && record)
        blockDeleted(entry, *record);
    else if (isBlocked && m_outbox.state(entry) != Outbox::State::Blocked)
        WorkMessages::save(m_database, entry.Account, unreadable(entry, thing ? thing->Kind : ""),
                           entry.UUID2);
    together.commit();
    return isBlocked;
}

void BlockedWork::blockUnknown()
{
    Transaction together(m_database.connection());
    // Earlier versions saved messages without a text for unreadable entries. block() saves them again.
    m_database.Execute("delete from \"DB_Notice\" where ifnull(\"Text\", '') = ''");
    for (const auto &entry :
         m_database.GetItems<DB_NewData>(R"(select "UUID2", "_Type" from "DB_NewData")")) {
        if (m_outbox.isKnown(*entry))
            continue;
        // The query reads only two columns, so the account and subject for the message come from
        // find(). Entries in another state than Waiting, such as blocked ones, get no second
        // message.
        if (const auto unknown = m_outbox.find(entry->UUID2);
            m_outbox.state(*unknown) == Outbox::State::Waiting)
            WorkMessages::save(m_database, unknown->Account, unreadable(*unknown, {}), unknown->UUID2);
    }
    together.commit();
}

// Runs within the transaction of block(). `record` is what the author wanted to save, `before` the
// server's row that the edit started from; it is null if there is no edit.
void BlockedWork::blockDeleted(const DB_NewData &entry, DB_TableBase &record)
{
    const RecordType &type = record.ownType();
    const auto edit = m_outbox.editOf(entry.UUID2);
    const auto ground = edit ? ProcessSteps(m_database).groundOf(*edit) : nullptr;
    const auto before = edit ? edit->RowBefore(type) : nullptr;
    const bool wasDeleted = before && Columns::isDeleted(*before);
    // Deleting what others have deleted needs no message.
    const bool isDone = (!wasDeleted && Columns::isDeleted(record)) ||
                        (before && Columns::changed(*before, record).isEmpty());
    // The order of these cases matters. Work based on a ground is left to ProcessSteps. Entries
    // that are done, or whose class has no subject, are reverted without a message. Only for the
    // rest is moveResult() tried, and a message is saved if that fails and the entry isn't blocked
    // yet.
    if (ground && isDone)
        ProcessSteps(m_database).dropStep(*ground);
    else if (ground)
        ProcessSteps(m_database).overtake(*ground, nullptr);
    else if (isDone || !type.marker<ISubject>())
        revert(entry);
    else if (!Receiving(m_database).moveResult(record, nullptr) &&
             m_outbox.state(entry) != Outbox::State::Blocked)
        WorkMessages::save(m_database, entry.Account, lossOf(type, entry), entry.UUID2);
    // Pages show the row as it is on the server. With its new UUID, it no longer belongs to the entry.
    if (wasDeleted && m_outbox.hasRow(type, entry.UUID2)) {
        before->UUID = newUUID();
        m_database.connection().InsertOrReplace(*before);
    }
}

QString BlockedWork::lossOf(const RecordType &type, const DB_NewData &entry) const
{
    const QString title = Translator::Translate("[[「{0}」已被刪除，您的紀錄未送出]]")
                              .replace("{0}", m_outbox.subject(type, entry));
    // The title is the first line, followed by one line for each summary. Without summaries, the
    // title stands alone.
    return (QStringList(title) + workIn(entry)).join('\n');
}

QStringList BlockedWork::workIn(const DB_NewData &entry) const
{
    QStringList texts;
    // Records that can't be read, whose class has no subject or whose summary is empty add no
    // line.
    for (const auto &saved : ProcessSteps(m_database).savedWith(entry)) {
        const RecordType &savedType = m_outbox.typeOf(*saved);
        const auto *thing = savedType.marker<ISubject>();
        const auto record = thing ? saved->Record(savedType) : nullptr;
        if (const QString summary = record ? thing->Summary(*record) : QString(); !summary.isEmpty())
            texts.append(Translator::Translate(summary));
    }
    return texts;
}

bool BlockedWork::blockRefused(const QString &UUID, const QString &reason)
{
    const auto entry = m_outbox.find(UUID);
    const auto edit = m_outbox.editOf(UUID);
    // An entry with key "0" and no edit counts as new. One with key "57" doesn't, nor does a new
    // record that belongs to a step. If the entry no longer exists, this is false as well, which
    // keeps the lines below from using a null pointer.
    const bool isNew = entry && (entry->Key.isEmpty() || entry->Key == "0") &&
                       (!edit || (edit->isNewRecord() && !edit->isOfStep()));
    if (!isNew || !m_outbox.typeOf(*entry).marker<ISubject>())
        return false;
    const RecordType &type = m_outbox.typeOf(*entry);
    // The server has no such record, so dropping the entry is all that its deletion needs.
    if (const auto record = entry->Record(type); record && Columns::isDeleted(*record)) {
        m_outbox.drop(*entry);
        return true;
    }
    if (m_outbox.state(*entry) != Outbox::State::Blocked) // otherwise the author has been notified
        WorkMessages::save(m_database, entry->Account,
                           textFor(Translator::Translate("[[伺服器不接受這筆紀錄]]"), *entry), UUID,
                           &DB_Notice::IsRefused);
    // Also runs if the entry was blocked before, so that the latest reason is stored. Messages of
    // another kind stay unchanged.
    m_database.Execute(
        {R"(update "DB_Notice" set "Reason" = ? where "Entry" = ? and "IsRefused")", {reason, UUID}});
    return true;
}

QString BlockedWork::textFor(const QString &reason, const DB_NewData &entry) const
{
    return (QStringList{reason, m_outbox.subject(m_outbox.typeOf(entry), entry)} + workIn(entry)).join('\n');
}

bool BlockedWork::refuse(const QString &reason)
{
    Transaction together(m_database.connection());
    auto entries = m_outbox.unsentOf(m_database.workplace.account);
    // Removes entries that get no message of their own here. isKnown() is tested before typeOf(),
    // so that the class is only looked up if this version has it. The set of waiting entries is
    // computed once, not for each entry.
    entries.removeIf([&, later = ProcessSteps(m_database).waitingForGround()](const auto &entry) {
        return later.contains(entry->UUID2) || !m_outbox.isKnown(*entry) ||
               !m_outbox.typeOf(*entry).template marker<ISubject>();
    });
    for (const auto &entry : std::as_const(entries)) {
        const QString text = textFor(reason, *entry);
        const auto known = m_database.Find<DB_Notice>("Entry", entry->UUID2);
        // An unchanged message keeps its record, and thereby its place in notices(), which sorts
        // by rowid. Repeated calls with the same reason change nothing.
        if (known && known->Text == text)
            continue;
        m_database.Execute({"delete from \"DB_Notice\" where \"Entry\" = ?", {entry->UUID2}});
        WorkMessages::save(m_database, entry->Account, text, entry->UUID2, &DB_Notice::LacksRight);
    }
    together.commit();
    // Also true if all messages existed already: it tells whether there is blocked work, not
    // whether a message is new.
    return !entries.isEmpty();
}

// Deletes messages only. The entries remain in the outbox, and so do messages with other reasons.
void BlockedWork::admit() { m_database.Execute(R"(delete from "DB_Notice" where "LacksRight")"); }

// All losses are listed in one message, because hundreds of records can share a photo.
void BlockedWork::tellLostPhoto(const RecordType &type, const DB_NewData &entry)
{
    constexpr int most = 10;
    const QString title = Translator::Translate("[[照片遺失，未能送出，請重新拍攝]]");
    const QString thing = m_outbox.subject(type, entry);
    // Messages about lost photos have no entry, unlike those about blocked work. "is" also matches
    // a missing account, where "=" would find nothing.
    for (const auto &notice : m_database.GetItems<DB_Notice>(
             {R"(select * from "DB_Notice" where "Entry" is null and "Account" is ?)", {entry.Account}})) {
        QStringList lines = notice->Text.split('\n');
        if (lines[0] != title)
            continue;
        // The title counts as a line, so up to ten things are listed. The eleventh adds "…"; for a
        // twelfth, a second "…" is added, which removeDuplicates() takes out again.
        if (!thing.isEmpty() && !lines.contains(thing))
            lines.append(lines.size() > most ? "…" : thing);
        lines.removeDuplicates();
        return WorkMessages::change(m_database, *notice, lines.join('\n'));
    }
    WorkMessages::save(m_database, entry.Account, thing.isEmpty() ? title : title + '\n' + thing);
}

QList<std::shared_ptr<DB_Notice>> BlockedWork::notices() const
{
    // Messages without an account are shown to every user. Those without a text are left out.
    return m_database.GetItems<DB_Notice>({"select * from \"DB_Notice\" where \"Text\" != '' and "
                                           "ifnull(\"Account\", '') in ('', ?) order by rowid",
                                           {m_database.workplace.account}});
}

// An uploaded photo is shown from the file that the device keeps until its record is sent.
static QString keptFile(Database &database, const QString &address)
{
    // Finds the photo whose name is the end of the address: "a1.jpg" has six characters, and
    // matches the last six of "photos/a1.jpg".
    const auto sent = database.GetItem<DB_SentPhoto>(
        {R"(select * from "DB_SentPhoto" where "Name" = substr(?, -length("Name")))", {address}});
    // Drops what precedes the first slash: "x:/data/a1.jpg" becomes "/data/a1.jpg". If there is no
    // record or the file is gone, the address is returned as it was.
    const QString path = sent ? sent->Photo.mid(sent->Photo.indexOf('/')) : QString();
    return QFile::exists(path) ? path : address;
}

QStringList BlockedWork::photos(const DB_Notice &notice) const
{
    QStringList photos;
    const auto entry = m_outbox.find(notice.Entry);
    for (const auto &saved :
         entry ? ProcessSteps(m_database).savedWith(*entry) : QList<std::shared_ptr<DB_NewData>>()) {
        // A record of an unknown class can't be read, so its photos are left out, while those of
        // the others are still shown.
        const auto *thing = m_outbox.isKnown(*saved) ? m_outbox.typeOf(*saved).marker<ISubject>() : nullptr;
        if (const auto record = thing ? saved->Record(m_outbox.typeOf(*saved)) : nullptr)
            photos += thing->Photos(*record, m_database);
    }
    photos.removeAll(QString());
    for (QString &address : photos)
        address = keptFile(m_database, address);
    return photos;
}

void BlockedWork::close(const QString &notice)
{
    // Has no effect on the message of a blocked entry: its author would otherwise lose sight of
    // work that is still unsent.
    m_database.Execute({"delete from \"DB_Notice\" where \"UUID2\" = ? and \"Entry\" is null", {notice}});
}

// If the notice no longer exists, its entry has been sent or saved again meanwhile.
void BlockedWork::discard(const QString &notice)
{
    Transaction together(m_database.connection());
    // Read before it is deleted, because its "Entry" leads to the work that has to be reverted.
    const auto blocked = m_database.Find<DB_Notice>("UUID2", notice);
    m_database.Execute({"delete from \"DB_Notice\" where \"UUID2\" = ?", {notice}});
    if (const auto entry = blocked ? m_outbox.find(blocked->Entry) : nullptr) {
        for (const auto &saved : ProcessSteps(m_database).savedWith(*entry))
            revert(*saved);
    }
    together.commit();
}

// Drops an entry, and restores its row to the server's version.
void BlockedWork::revert(const DB_NewData &entry)
{
    // Without the class, the row can't be restored, so the entry is only dropped.
    if (!m_outbox.isKnown(entry))
        return m_outbox.drop(entry);
    const RecordType &type = m_outbox.typeOf(entry);
    const auto edit = m_outbox.editOf(entry.UUID2);
    // The row is restored only while it still belongs to the entry. One that has received a new
    // UUID, as in blockDeleted(), already shows the server's version. New records without an
    // earlier version have nothing to restore.
    const auto before = edit && m_outbox.hasRow(type, entry.UUID2) ? edit->RowBefore(type) : nullptr;
    if (before)
        m_database.connection().InsertOrReplace(*before);
    m_outbox.drop(entry);
}
