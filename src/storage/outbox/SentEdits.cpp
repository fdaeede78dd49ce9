/*
 * Keeps sent edits in a table, so that a row that arrives later can be compared with them. keep()
 * stores the record before and after the edit, under its type and key and with the sync_time of
 * the resulting row. of() finds the edits again by key and time, and lost() passes them to Merging
 * together with the answer of isOwn(). drop() forgets the edits of one record, and settle() those
 * that have become too old to matter.
 */
#include "storage/outbox/SentEdits.h"

#include "platform/data/UUID.h"
#include "storage/database/DB_NewData.h"
#include "storage/database/DB_SentEdit.h"
#include "storage/database/DB_SyncMark.h"
#include "storage/sqlite/TableMapping.h"

static DateTime timeOf(const RecordType &type, const void *row)
{
    // Null if there is no row or its type has no such column. The time is then unset, and keep()
    // stores nothing.
    const FieldInfo *changed = row ? type.field(u"sync_time") : nullptr;
    return changed ? changed->value<DateTime>(row) : DateTime();
}

static QString keyOf(const RecordType &type, const void *row)
{
    return TableMapping::of(type).key(row).toString();
}

void SentEdits::keep(const RecordType &type, const DB_NewData &sent, const QString &before, const void *row)
{
    const DateTime time = timeOf(type, row);
    if (before.isEmpty() || !time.isSet())
        return; // nothing to compare later rows with
    DB_SentEdit edit;
    // A new UUID for each call, so that several edits of the same record are kept side by side.
    edit.UUID = edit.UUID2 = newUUID();
    edit.Table = type.name;
    edit.Key = keyOf(type, sent.Record(type).get());
    edit.Before = before;
    edit.Content = sent.Content;
    edit.Account = sent.Account;
    edit.Time = time;
    m_database.connection().InsertOrReplace(recordType<DB_SentEdit>(), &edit);
}

void SentEdits::repeat(const RecordType &type, const DB_NewData &sent, const void *row)
{
    // Applies to all kept edits of the record. Afterwards isOwn() also recognises a row with this
    // second time.
    m_database.Execute({R"(update "DB_SentEdit" set "Repeated" = ? where "Table" = ? and "Key" = ?)",
                        {timeOf(type, row), type.name, keyOf(type, sent.Record(type).get())}});
}

QList<Merging::Sent> SentEdits::of(const RecordType &type, const void *row) const
{
    const DateTime changed = timeOf(type, row);
    // Both ends are included. If `seconds` were 10, a row of 12:00:30 would find the edits from
    // 12:00:20 to 12:00:30.
    const SqlBuilder sql(
        R"(select * from "DB_SentEdit" where "Table" = ? and "Key" = ? and "Time" between ? and ?)"
        " order by rowid",
        {type.name, keyOf(type, row), changed.addSeconds(-seconds), changed});
    QList<Merging::Sent> edits;
    for (const auto &each : m_database.GetItems<DB_SentEdit>(sql)) {
        const Merging::Sent edit{DB_NewData::RecordIn(each->Before, type),
                                 DB_NewData::RecordIn(each->Content, type), each->Account};
        if (edit.before && edit.mine) // otherwise they are from another version of the app
            edits.append(edit);
    }
    return edits;
}

bool SentEdits::isOwn(const RecordType &type, const void *row) const
{
    return m_database.GetItemsExecuteScalar(
               {R"(select count(*) from "DB_SentEdit" where "Table" = ? and "Key" = ? and ? in ("Time", )"
                R"("Repeated"))",
                {type.name, keyOf(type, row), timeOf(type, row)}}) > 0;
}

Merging::Lost SentEdits::lost(const RecordType &type, const void *row)
{
    const bool isOwn = this->isOwn(type, row);
    const Merging::Lost lost = Merging::lost(type, of(type, row), row, isOwn);
    // The row comes from an own edit and nothing is lost, so it replaces the content of the kept
    // edits. Later rows are then compared with what the server has stored.
    if (isOwn && lost.columns.isEmpty()) {
        DB_NewData stored;
        stored.SetRecord(type, row);
        m_database.Execute({R"(update "DB_SentEdit" set "Content" = ? where "Table" = ? and "Key" = ?)",
                            {stored.Content, type.name, keyOf(type, row)}});
    }
    return lost;
}

void SentEdits::drop(const RecordType &type, const void *row)
{
    m_database.Execute(
        {R"(delete from "DB_SentEdit" where "Table" = ? and "Key" = ?)", {type.name, keyOf(type, row)}});
}

void SentEdits::settle(const RecordType &type)
{
    const auto latest =
        m_database.GetItem<DB_SyncMark>(R"(select * from "DB_SyncMark" order by "sync_time" desc)");
    // An edit matches rows that are at most `seconds` younger. One that is at least that much
    // older than the latest mark can't match a row after the mark.
    if (latest)
        m_database.Execute(
            {R"(delete from "DB_SentEdit" where "Table" = ? and "Time" between '1000-01-01' and ?)",
             {type.name, latest->sync_time.addSeconds(-seconds)}});
}
