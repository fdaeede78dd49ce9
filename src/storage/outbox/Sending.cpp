/*
 * Takes a waiting outbox entry to the server and records the outcome on this device. send() drives
 * this: prepare() sends photos and downloads rows until the entry stops changing, decide() settles
 * what is sent, and sendRecord() sends it and hands the response to accept(). If a new record
 * turns out to describe an existing row, decide() returns an edit of that row instead, and the
 * round starts again with it. Entries can change while a co_await is pending, so they are looked
 * up in the outbox again afterwards.
 */
#include "storage/outbox/Sending.h"

#include "storage/database/DB_Accepted.h"
#include "storage/database/DB_Edit.h"
#include "storage/database/DB_Notice.h"
#include "storage/outbox/AcceptedEdits.h"
#include "storage/outbox/BlockedWork.h"
#include "storage/outbox/Columns.h"
#include "storage/outbox/Deletions.h"
#include "storage/outbox/Merging.h"
#include "storage/outbox/ProcessSteps.h"
#include "storage/outbox/Saving.h"
#include "storage/schema/SyncHooks.h"
#include "storage/sqlite/TableMapping.h"
#include "storage/sqlite/Transaction.h"

// The OneRowFor columns, whose values identify a row.
static std::vector<const FieldInfo *> thingOf(const RecordType &type)
{
    std::vector<const FieldInfo *> thing;
    for (const FieldInfo &column : type.fields) {
        if (column.marker<TableMarkers::OneRowFor>())
            thing.push_back(&column);
    }
    return thing;
}

QStringList Sending::due(const RecordType &type) const
{
    QStringList due = m_outbox.unsent(type);
    // The capture fetches the set once for the whole list, and not at all if nothing is unsent.
    if (!due.isEmpty())
        due.removeIf([later = ProcessSteps(m_database).waitingForGround()](const QString &UUID) {
            return later.contains(UUID);
        });
    return due;
}

// Unlike due(), leaves out entries with a notice. Saving such a record again deletes its notice,
// which brings it back into this list.
QStringList Sending::waiting(const RecordType &type) const
{
    QStringList waiting = due(type);
    waiting.removeIf(
        [this](const QString &UUID) { return m_database.Find<DB_Notice>("Entry", UUID) != nullptr; });
    return waiting;
}

Task Sending::send(QString UUID, const RecordType &type, OutboxConnection &server)
{
    while (co_await prepare(UUID, type, server)) {
        const std::shared_ptr<DB_NewData> entry = decide(UUID, type, server);
        if (!entry)
            co_return;
        if (entry->UUID2 == UUID) {
            co_await sendRecord(*entry, type, server);
            co_return;
        }
        // The new record has become an edit of this entry's row. The user may have edited that row before,
        // with photos that haven't been sent yet.
        UUID = entry->UUID2;
    }
}

TaskOf<bool> Sending::prepare(QString UUID, const RecordType &type, OutboxConnection &server)
{
    auto entry = m_outbox.find(UUID);
    if (!entry || m_outbox.state(*entry) == Outbox::State::Accepted)
        co_return false;
    const auto saved = entry->Record(type);
    // No photos are sent for a deleted thing.
    if (!saved || Deletions(m_database).isDeletedByOthers(*saved)) {
        if (saved)
            co_await server.pull(); // it may be there again
        entry = m_outbox.find(UUID);
        if (!entry || BlockedWork(m_database).block(type, *entry))
            co_return false;
    }
    // Sent photos get their names, a pull may merge the entry, and the user may save it again with new
    // photos.
    bool hasChanged = true, photosWereSent = false;
    // Ends after a pass that leaves the content as it was. For example, pass 1 sends a photo and
    // changes the content, pass 2 finds no new photo and pulls, and if the pull merges the entry,
    // pass 3 checks its photos and pulls once more.
    while (entry && hasChanged) {
        const QString content = entry->Content;
        const auto record = entry->Record(type);
        if (!co_await server.sendPhotos(entry.get(), *record))
            co_return false;
        entry = m_outbox.find(UUID);
        hasChanged = entry && entry->Content != content;
        photosWereSent |= hasChanged;
        if (!entry || hasChanged || !needsPull(type, *entry))
            continue;
        // The flag is reset here, so each pull is told about photos sent since the previous one,
        // not about earlier ones.
        co_await server.pull(std::exchange(photosWereSent, false));
        entry = m_outbox.find(UUID);
        hasChanged = entry && entry->Content != content;
    }
    co_return entry != nullptr;
}

// A pull is needed where the decision depends on current rows: for the ground of a step, a record
// that may already have a row, a type with owners, and an edit of a row with a key. Other new
// records are sent without one.
bool Sending::needsPull(const RecordType &type, const DB_NewData &entry) const
{
    const auto record = entry.Record(type);
    const auto edit = m_outbox.editOf(entry.UUID2);
    return (edit && edit->IsGround) || (record && (isOneOf(*record) || !Deletions::owners(type).empty() ||
                                                   !TableMapping::of(type).key(record.get()).isEmpty()));
}

std::shared_ptr<DB_NewData> Sending::decide(const QString &UUID, const RecordType &type,
                                            OutboxConnection &server)
{
    auto entry = turnIntoEdit(type, m_outbox.find(UUID));
    // Returned before the checks below, because the other entry must first go through prepare()
    // under its own UUID.
    if (entry && entry->UUID2 != UUID)
        return entry;
    if (entry && ProcessSteps(m_database).dropLateStep(entry->UUID2))
        entry = m_outbox.find(entry->UUID2); // changes that don't belong to the step remain
    if (!entry || BlockedWork(m_database).block(type, *entry))
        return nullptr;
    const auto placed = Merging::withoutUnplaced(*entry->Record(type));
    if (!placed)
        return entry;
    // The stored entry keeps the other photos, so it stays waiting after this version was accepted.
    server.noteUnplaced(*entry);
    const auto edit = m_outbox.editOf(entry->UUID2);
    const auto before = edit ? edit->RowBefore(type) : nullptr;
    // Without the unplaced photos, the edit may change nothing, and then there is nothing to send
    // yet. A record without a noted earlier row is sent anyway.
    if (before && Columns::changed(*before, *placed).isEmpty())
        return nullptr;
    // Changes the copy in memory, not the outbox. accept() therefore sees different content there
    // and treats the rest as a later change.
    entry->SetRecord(*placed);
    return entry;
}

// A record with a key already belongs to a known row, so no row has to be searched for it.
bool Sending::isOneOf(const DB_TableBase &record)
{
    const RecordType &type = record.ownType();
    return !thingOf(type).empty() && TableMapping::of(type).key(&record).isEmpty();
}

// Needs a type with at least one OneRowFor column, which isOneOf() ensures. The query narrows the
// rows by the first column, and isSame compares them all: for (5, 2) it may read (5, 1) and (5,
// 2), but accepts the second. Downloaded rows are checked before accepted ones, and deleted rows
// never match.
std::shared_ptr<DB_TableBase> Sending::rowFor(const DB_TableBase &record) const
{
    const RecordType &type = record.ownType();
    const TableMapping &mapping = TableMapping::of(type);
    const auto thing = thingOf(type);
    auto rows = m_database.GetItems(
        type, {QString("select * from %1 where \"%2\" = ?").arg(mapping.TableName, thing[0]->name),
               {TableMapping::valueOf(*thing[0], &record)}});
    // Rows that the server has accepted, but which haven't been downloaded yet.
    const SqlBuilder newRows(R"(select * from "DB_Accepted" where "Table" = ? and "Content" is not null)",
                             {type.name});
    for (const auto &accepted : m_database.GetItems<DB_Accepted>(newRows)) {
        const auto row = DB_NewData::RecordIn(accepted->Content, type);
        if (!row || SqlValue(accepted->Key).isEmpty() || accepted->Key == "0")
            continue;
        // The content was stored as it was sent, so the key that the server assigned has to be
        // added. turnIntoEdit() needs it to address the row.
        mapping.setKey(row.get(), accepted->Key);
        rows.append(row);
    }
    const auto isSame = [&](const std::shared_ptr<DB_TableBase> &row) {
        return !Columns::isDeleted(*row) && std::ranges::all_of(thing, [&](const FieldInfo *column) {
            return Columns::text(*column, *row) == Columns::text(*column, record);
        });
    };
    const auto found = std::ranges::find_if(rows, isSame);
    return found == rows.end() ? nullptr : *found;
}

std::shared_ptr<DB_NewData> Sending::turnIntoEdit(const RecordType &type, std::shared_ptr<DB_NewData> entry)
{
    const auto record = entry->Record(type);
    const auto row = record && isOneOf(*record) ? rowFor(*record) : nullptr;
    if (!row)
        return entry;
    // Empty fields and default values don't overwrite the existing row.
    const auto edit = m_outbox.editOf(entry->UUID2);
    // A blank record serves as the earlier version, so a field counts as changed if it differs
    // from its default. With a count of 3 and an empty note, a row with the note "x" gets the 3
    // and keeps "x". If the row shows that an earlier attempt arrived, that attempt is the basis
    // instead.
    const auto basis = Merging::basis(DB_TableBase::create(type),
                                      edit ? DB_NewData::RecordIn(edit->Tried, type) : nullptr, *row);
    const auto now = Merging::merged(basis.get(), *record, *row);
    now->UUID = row->UUID;

    // Dropping the new record and saving the edit belong together: if just the first were stored,
    // the user's work would be lost.
    Transaction together(m_database.connection());
    DB_Accepted accepted; // for pages that still show the record without its key
    accepted.UUID = accepted.UUID2 = entry->UUID2;
    accepted.Table = type.name;
    accepted.Key = TableMapping::of(type).key(row.get()).toString();
    m_database.connection().InsertOrReplace(accepted);
    m_outbox.drop(*entry);
    std::shared_ptr<DB_NewData> edited;
    // If the row already contains everything, no edit is saved and null is returned, which ends
    // send().
    if (!Columns::changed(*now, *row).isEmpty()) {
        m_database.PutItem(*now);
        // PutItem() saves for the current account, but the work still belongs to whoever saved the
        // original entry.
        m_outbox.keepSaver(now->UUID, *entry);
        edited = m_outbox.find(now->UUID);
    }
    together.commit();
    return edited;
}

Task Sending::sendRecord(DB_NewData entry, const RecordType &type, OutboxConnection &server)
{
    const auto record = entry.Record(type);
    // Has to happen before the request. If the response is lost, the noted content is how a later
    // download can show that the request arrived.
    if (m_outbox.editOf(entry.UUID2) || isOneOf(*record))
        noteSending(type, entry);
    const std::shared_ptr<DB_TableBase> row = co_await server.send(*record);
    if (!row)
        co_return;
    Transaction together(m_database.connection());
    // Queues the records that follow from this one, such as the photos of a count.
    const auto *late = type.marker<ILateUploadPic>();
    // On failure, commit() isn't reached, so neither the following records nor the acceptance are
    // committed, and the entry remains to be sent again.
    if (late && !late->LateUploadPic(*record, *row, entry, m_database)) {
        server.fail();
        co_return;
    }
    accept(entry, type, row.get());
    together.commit();
}

void Sending::noteSending(const RecordType &type, const DB_NewData &entry)
{
    const auto noted = m_outbox.editOf(entry.UUID2);
    // Starts from the existing edit, because InsertOrReplace() writes the whole row and would
    // otherwise lose its columns and earlier version.
    DB_Edit sent = noted ? *noted : DB_Edit();
    sent.UUID = sent.UUID2 = entry.UUID2;
    sent.Tried = entry.Content;
    Transaction together(m_database.connection());
    m_database.connection().InsertOrReplace(sent);
    // Gives all parts of a step the state that its ground is sent with. If this entry isn't a
    // ground, the subquery yields null and no row matches.
    m_database.Execute({R"(update "DB_Edit" set "Sent" = ? where "Step" = (select "Step" from "DB_Edit" )"
                        R"(where "UUID2" = ? and "IsGround"))",
                        {Columns::state(*entry.Record(type)), entry.UUID2}});
    together.commit();
}

void Sending::accept(const DB_NewData &sent, const RecordType &table, const DB_TableBase *row, bool needsAll)
{
    Transaction together(m_database.connection());
    ProcessSteps(m_database).release(sent);
    // An edit of a row on this device is finished here. A new record has no row yet, so its entry
    // stays until settle() deletes it after the download.
    if (m_outbox.hasRow(table, sent.UUID2)) {
        if (const auto edit = row ? m_outbox.editOf(sent.UUID2) : nullptr)
            AcceptedEdits(m_database).keep(sent, edit->Before, *row);
        // Comes after keep(), which needs the earlier version that keepLater() may replace, and
        // before drop(), while the edit can still be looked up.
        keepLater(sent, table);
        m_outbox.drop(sent);
        return together.commit();
    }
    DB_Accepted accepted;
    accepted.UUID = accepted.UUID2 = sent.UUID2;
    accepted.Table = table.name;
    if (row)
        accepted.Key = TableMapping::of(table).key(row).toString();
    accepted.Content = sent.Content;
    accepted.NeedsAll = needsAll;
    m_database.connection().InsertOrReplace(accepted);
    m_database.Execute(
        {R"(delete from "DB_Notice" where "Entry" = ?)", {sent.UUID2}}); // it was refused before
    // Gives the key to the version that was saved meanwhile.
    if (const auto now = m_outbox.find(sent.UUID2);
        now && now->Content != sent.Content && now->_Type == table.name)
        Saving(m_database).edit(sent.UUID2, table, [](DB_TableBase &) {});
    together.commit();
}

// If the record was saved again while it was sent, notes what differs from the version that was sent.
void Sending::keepLater(const DB_NewData &sent, const RecordType &type)
{
    const auto now = m_outbox.find(sent.UUID2);
    const auto edit = m_outbox.editOf(sent.UUID2);
    if (!edit || !now || now->Content == sent.Content || now->_Type != type.name)
        return;
    // The sent version becomes the new starting point. If 3 was sent and the user has saved 4
    // meanwhile, the edit now notes the change from 3 to 4.
    Outbox::note(*edit, *sent.Record(type), *now->Record(type));
    m_database.connection().InsertOrReplace(*edit);
}
