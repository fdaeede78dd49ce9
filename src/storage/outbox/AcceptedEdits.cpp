#include "storage/outbox/AcceptedEdits.h"

#include "platform/data/UUID.h"
#include "storage/database/DB_NewData.h"
#include "storage/database/DB_SentEdit.h"
#include "storage/database/DB_SyncMark.h"
#include "storage/outbox/Columns.h"
#include "storage/schema/TableMarkers.h"
#include "storage/sqlite/TableMapping.h"

static DateTime timeOf(const RecordType &type, const void *row)
{
    const FieldInfo *changed = row ? type.field(u"sync_time") : nullptr;
    return changed ? changed->value<DateTime>(row) : DateTime();
}

static QString keyOf(const RecordType &type, const void *row)
{
    return TableMapping::of(type).key(row).toString();
}

static QString contentOf(const RecordType &type, const void *record)
{
    DB_NewData entry;
    entry.SetRecord(type, record);
    return entry.Content;
}

void AcceptedEdits::keep(const RecordType &type, const DB_NewData &sent, const QString &before,
                         const void *row)
{
    if (sent.Repeats)
        return repeat(type, sent, row);
    const DateTime time = timeOf(type, row);
    if (before.isEmpty() || !time.isSet())
        return; // nothing to compare later rows with
    DB_SentEdit edit;
    edit.UUID = edit.UUID2 = newUUID();
    edit.Table = type.name;
    edit.Key = keyOf(type, sent.Record(type).get());
    edit.Before = before;
    edit.Content = sent.Content;
    edit.Response = contentOf(type, row);
    edit.Account = sent.Account;
    edit.Time = time;
    m_database.connection().InsertOrReplace(recordType<DB_SentEdit>(), &edit);
}

void AcceptedEdits::repeat(const RecordType &type, const DB_NewData &sent, const void *row)
{
    const DateTime time = timeOf(type, row);
    if (!time.isSet())
        return;
    m_database.Execute(
        {R"(update "DB_SentEdit" set "Repeated" = ?, "Content" = ?, "Response" = ? )"
         R"(where "Table" = ? and "Key" = ?)",
         {time, sent.Content, contentOf(type, row), type.name, keyOf(type, sent.Record(type).get())}});
}

QList<Merging::AcceptedEdit> AcceptedEdits::of(const RecordType &type, const void *row) const
{
    const DateTime changed = timeOf(type, row); // may be earlier than an edit that was overwritten
    const SqlBuilder sql(
        R"(select * from "DB_SentEdit" where "Table" = ? and "Key" = ? and "Time" between ? and ?)"
        " order by rowid",
        {type.name, keyOf(type, row), changed.addSeconds(-seconds),
         changed.addSeconds(DB_SyncMark::Lateness)});
    QList<Merging::AcceptedEdit> edits;
    for (const auto &each : m_database.GetItems<DB_SentEdit>(sql)) {
        const Merging::AcceptedEdit edit{DB_NewData::RecordIn(each->Before, type),
                                         DB_NewData::RecordIn(each->Content, type), each->Account};
        if (edit.before && edit.mine) // otherwise they are from another version of the app
            edits.append(edit);
    }
    return edits;
}

static bool isStored(const RecordType &type, const void *sent, const void *row)
{
    return std::ranges::all_of(type.fields, [&](const FieldInfo &column) {
        return column.name == "UUID" || column.marker<TableMarkers::NoUpload>() ||
               Columns::isStored(column, sent, row);
    });
}

bool AcceptedEdits::isAsSent(const RecordType &type, const void *row) const
{
    const SqlBuilder sql(
        R"(select * from "DB_SentEdit" where "Table" = ? and "Key" = ? and ? in ("Time", "Repeated"))",
        {type.name, keyOf(type, row), timeOf(type, row)});
    return std::ranges::any_of(m_database.GetItems<DB_SentEdit>(sql), [&](const auto &edit) {
        return std::ranges::any_of(QStringList{edit->Response, edit->Content}, [&](const QString &content) {
            const auto sent = DB_NewData::RecordIn(content, type);
            return sent && isStored(type, sent.get(), row);
        });
    });
}

Merging::Overwritten AcceptedEdits::receive(const RecordType &type, const void *row)
{
    if (!isAsSent(type, row))
        return Merging::overwritten(type, of(type, row), row);
    m_database.Execute({R"(update "DB_SentEdit" set "Content" = ? )"
                        R"(where "Table" = ? and "Key" = ? and ? in ("Time", "Repeated"))",
                        {contentOf(type, row), type.name, keyOf(type, row), timeOf(type, row)}});
    return {};
}

void AcceptedEdits::drop(const RecordType &type, const void *row)
{
    m_database.Execute(
        {R"(delete from "DB_SentEdit" where "Table" = ? and "Key" = ?)", {type.name, keyOf(type, row)}});
}

void AcceptedEdits::settle(const RecordType &type)
{
    const auto latest =
        m_database.GetItem<DB_SyncMark>(R"(select * from "DB_SyncMark" order by "sync_time" desc)");
    if (latest)
        m_database.Execute(
            {R"(delete from "DB_SentEdit" where "Table" = ? and "Time" between '1000-01-01' and ?)",
             {type.name, latest->sync_time.addSeconds(-seconds - DB_SyncMark::Lateness)}});
}
