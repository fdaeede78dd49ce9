/*
 * Stores accepted edits as DB_SentEdit records, and uses them to find out whether others have
 * overwritten a downloaded row. keep() saves the server's row before the edit, the content sent
 * and the response. receive() then either recognises the row as the one that was sent, and adopts
 * its values, or passes the edits that of() selects by time to Merging. settle() deletes edits
 * once they are too old to matter. Class name and key connect an edit with its row.
 */
#include "storage/outbox/AcceptedEdits.h"

#include "platform/data/UUID.h"
#include "storage/database/DB_NewData.h"
#include "storage/database/DB_SentEdit.h"
#include "storage/database/DB_SyncMark.h"
#include "storage/outbox/Columns.h"
#include "storage/schema/TableMarkers.h"
#include "storage/sqlite/TableMapping.h"

// Returns an unset time for classes without a sync_time column; their edits are then not kept.
static DateTime timeOf(const DB_TableBase &row)
{
    const FieldInfo *changed = row.ownType().field(u"sync_time");
    return changed ? changed->value<DateTime>(&row) : DateTime();
}

static QString keyOf(const DB_TableBase &row) { return TableMapping::of(row.ownType()).key(&row).toString(); }

// Wraps the row in a temporary entry, so that it is stored in the same form as sent content and
// RecordIn() can read both.
static QString contentOf(const DB_TableBase &record)
{
    DB_NewData entry;
    entry.SetRecord(record);
    return entry.Content;
}

void AcceptedEdits::keep(const DB_NewData &sent, const QString &before, const DB_TableBase &row)
{
    if (sent.Repeats)
        return repeat(sent, row);
    const DateTime time = timeOf(row);
    if (before.isEmpty() || !time.isSet())
        return; // nothing to compare later rows with
    DB_SentEdit edit;
    edit.UUID = edit.UUID2 = newUUID();
    edit.Table = row.ownType().name;
    edit.Key = keyOf(*sent.Record(row.ownType()));
    edit.Before = before;
    edit.Content = sent.Content;
    edit.Response = contentOf(row);
    edit.Account = sent.Account;
    edit.Time = time;
    m_database.connection().InsertOrReplace(edit);
}

void AcceptedEdits::repeat(const DB_NewData &sent, const DB_TableBase &row)
{
    const RecordType &type = row.ownType();
    const DateTime time = timeOf(row);
    if (!time.isSet())
        return;
    // Leaves "Time" as it is, because of() selects by it: sending an edit again must not prolong
    // the comparison. isAsSent() recognises the new response by "Repeated".
    m_database.Execute({R"(update "DB_SentEdit" set "Repeated" = ?, "Content" = ?, "Response" = ? )"
                        R"(where "Table" = ? and "Key" = ?)",
                        {time, sent.Content, contentOf(row), type.name, keyOf(*sent.Record(type))}});
}

QList<Merging::AcceptedEdit> AcceptedEdits::of(const DB_TableBase &row) const
{
    const RecordType &type = row.ownType();
    const DateTime changed = timeOf(row); // may be earlier than an edit that was overwritten
    // With seconds = 30, a row changed at 12:00:40 is compared with edits from 12:00:10 on. The
    // upper limit lies after the change, by Lateness.
    const SqlBuilder sql(
        R"(select * from "DB_SentEdit" where "Table" = ? and "Key" = ? and "Time" between ? and ?)"
        " order by rowid",
        {type.name, keyOf(row), changed.addSeconds(-seconds), changed.addSeconds(DB_SyncMark::Lateness)});
    QList<Merging::AcceptedEdit> edits;
    for (const auto &each : m_database.GetItems<DB_SentEdit>(sql)) {
        const Merging::AcceptedEdit edit{DB_NewData::RecordIn(each->Before, type),
                                         DB_NewData::RecordIn(each->Content, type), each->Account};
        if (edit.before && edit.mine) // otherwise they are from another version of the app
            edits.append(edit);
    }
    return edits;
}

static bool isStored(const DB_TableBase &sent, const DB_TableBase &row)
{
    return std::ranges::all_of(row.ownType().fields, [&](const FieldInfo &column) {
        return column.name == "UUID" || column.marker<TableMarkers::NoUpload>() ||
               Columns::isStored(column, sent, row);
    });
}

bool AcceptedEdits::isAsSent(const DB_TableBase &row) const
{
    const SqlBuilder sql(
        R"(select * from "DB_SentEdit" where "Table" = ? and "Key" = ? and ? in ("Time", "Repeated"))",
        {row.ownType().name, keyOf(row), timeOf(row)});
    return std::ranges::any_of(m_database.GetItems<DB_SentEdit>(sql), [&](const auto &edit) {
        // One of the two versions must match in all compared columns. A row that takes some values
        // from the response and others from the sent content doesn't count as sent.
        return std::ranges::any_of(QStringList{edit->Response, edit->Content}, [&](const QString &content) {
            const auto sent = DB_NewData::RecordIn(content, row.ownType());
            return sent && isStored(*sent, row);
        });
    });
}

Merging::Overwritten AcceptedEdits::receive(const DB_TableBase &row)
{
    if (!isAsSent(row))
        return Merging::overwritten(of(row), row);
    // Replaces "Content", which of() passes on as `mine`. "Response" stays as it was.
    m_database.Execute({R"(update "DB_SentEdit" set "Content" = ? )"
                        R"(where "Table" = ? and "Key" = ? and ? in ("Time", "Repeated"))",
                        {contentOf(row), row.ownType().name, keyOf(row), timeOf(row)}});
    return {};
}

void AcceptedEdits::drop(const DB_TableBase &row)
{
    m_database.Execute(
        {R"(delete from "DB_SentEdit" where "Table" = ? and "Key" = ?)", {row.ownType().name, keyOf(row)}});
}

void AcceptedEdits::settle(const RecordType &type)
{
    // Age is measured against the latest mark of any table, not the device's clock. With a mark at
    // 12:10:00, edits up to 12:09:30 minus Lateness are deleted. Without a mark, nothing is.
    const auto latest =
        m_database.GetItem<DB_SyncMark>(R"(select * from "DB_SyncMark" order by "sync_time" desc)");
    if (latest)
        m_database.Execute(
            {R"(delete from "DB_SentEdit" where "Table" = ? and "Time" between '1000-01-01' and ?)",
             {type.name, latest->sync_time.addSeconds(-seconds - DB_SyncMark::Lateness)}});
}
