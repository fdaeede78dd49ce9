// Some tables have only one row per object (OneRowFor), such as the journal of a day.
#include "storage/outbox/Outbox.h"

#include "storage/database/DB_Accepted.h"
#include "storage/database/DB_Edit.h"
#include "storage/outbox/Columns.h"
#include "storage/outbox/Merging.h"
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

// True for a record that has no key yet, in a table with OneRowFor columns. Only such a record may
// have to join an existing row.
bool Outbox::isOneOf(const RecordType &type, const void *record)
{
    return !thingOf(type).empty() && TableMapping::of(type).key(record).isEmpty();
}

std::shared_ptr<void> Outbox::rowFor(const RecordType &type, const void *record) const
{
    // Needs at least one OneRowFor column, because thing[0] is read unchecked; join() makes sure
    // of that with isOneOf(). The query filters by the first of these columns, and isSame() then
    // compares all of them.
    const TableMapping &mapping = TableMapping::of(type);
    const auto thing = thingOf(type);
    auto rows = m_database.GetItems(
        type, {QString("select * from %1 where \"%2\" = ?").arg(mapping.TableName, thing[0]->name),
               {thing[0]->value<int>(record)}});
    // Rows that the server has accepted, but which haven't been downloaded yet.
    const SqlBuilder newRows(R"(select * from "DB_Accepted" where "Table" = ? and "Content" is not null)",
                             {type.name});
    for (const auto &accepted : m_database.GetItems<DB_Accepted>(newRows)) {
        const auto row = DB_NewData::RecordIn(accepted->Content, type);
        // Without a usable key, the row couldn't be addressed in a later edit.
        if (!row || SqlValue(accepted->Key).isEmpty() || accepted->Key == "0")
            continue;
        mapping.setKey(row.get(), accepted->Key);
        rows.append(row);
    }
    const auto isSame = [&](const std::shared_ptr<void> &row) {
        // A deleted row doesn't match, so a new record for the same thing stays an entry of its
        // own.
        return !Columns::isDeleted(type, row.get()) &&
               std::ranges::all_of(thing, [&](const FieldInfo *column) {
                   return Columns::text(*column, row.get()) == Columns::text(*column, record);
               });
    };
    // Rows of the table come first in the list, so they are preferred to accepted ones.
    const auto found = std::ranges::find_if(rows, isSame);
    return found == rows.end() ? nullptr : *found;
}

std::shared_ptr<DB_NewData> Outbox::join(const RecordType &type, std::shared_ptr<DB_NewData> entry)
{
    const auto record = entry->Record(type);
    const auto row = isOneOf(type, record.get()) ? rowFor(type, record.get()) : nullptr;
    if (!row)
        return entry;
    // Empty fields and default values don't overwrite the existing row.
    const auto known = changes(entry->UUID2);
    // The basis is a blank record, or the content of Tried if the row already contains it. For
    // example, a note left at its default equals the blank record, so it isn't a change and the
    // row's note stays.
    const auto before = Merging::basis(type, type.create(),
                                       known ? DB_NewData::RecordIn(known->Tried, type) : nullptr, row.get());
    const auto now = Merging::merged(type, before.get(), record.get(), row.get());
    QString &UUID = type.field(u"UUID")->value<QString>(now.get());
    // merged() takes the UUID from the new record. The row's own UUID must be put back, so that
    // PutItem() saves an edit of that row and not another record.
    UUID = type.field(u"UUID")->value<QString>(row.get());

    // The accepted key, the removal of the entry and the new edit are saved together, so that a
    // failure in between can't lose the user's input or leave it there twice.
    Transaction together(m_database.connection());
    DB_Accepted accepted; // for pages that still show the record without its key
    accepted.UUID = accepted.UUID2 = entry->UUID2;
    accepted.Table = type.name;
    accepted.Key = TableMapping::of(type).key(row.get()).toString();
    m_database.connection().InsertOrReplace(recordType<DB_Accepted>(), &accepted);
    drop(*entry);
    std::shared_ptr<DB_NewData> edit;
    // If the row already contains everything, there is nothing left to send and the result is
    // null. Callers must expect that.
    if (!Columns::changed(type, now.get(), row.get()).isEmpty()) {
        m_database.PutItem(type, now.get(), UUID);
        keepSaver(UUID, *entry);
        edit = find(UUID);
    }
    together.commit();
    return edit;
}
