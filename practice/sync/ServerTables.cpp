/*
 * Keeps the rows of the server tables in memory and acts on them as a back end would: it gives out
 * keys and dates and changes texts according to m_habits. keep() takes an upload, finds or creates
 * its row, has the caller fill it and hands it to store(), which dates it and puts it into the
 * table. seen() later selects the rows for a community by that date. Uploads are remembered by
 * UUID, so sending one again without a key changes the same row instead of adding another.
 */
#include "practice/sync/ServerTables.h"

#include "storage/database/DB_TableBase_ast.h"
#include "storage/database/DB_TableBase_rsc.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Works.h"

#include <QCryptographicHash>
#include <QRegularExpression>

namespace {

const FieldInfo &keyField(const RecordType &type)
{
    return *std::ranges::find_if(type.fields, [](const FieldInfo &field) {
        return field.marker<TableMarkers::PrimaryKey>() != nullptr;
    });
}

// Increasing in the order of creation, like those of web frameworks.
QString guid(const QString &table, int number)
{
    const QByteArray digits =
        QCryptographicHash::hash((table + QString::number(number)).toUtf8(), QCryptographicHash::Md5).toHex();
    // The number leads as 8 hex digits, so 26 starts with 0000001a and later keys sort after
    // earlier ones. The 4 and the 8 are the version and variant digits of a UUID.
    return QStringLiteral("%1-%2-4%3-8%4-%5")
        .arg(number, 8, 16, QChar('0'))
        .arg(digits.mid(0, 4), digits.mid(4, 3), digits.mid(7, 3), digits.mid(10, 12));
}

// Sets the dates that devices don't send.
void setDates(DB_TableBase &record, const DateTime &now)
{
    for (const char *name : {"c_date", "cdate", "created_at", "updated_at"}) {
        const FieldInfo *column = record.ownType().field(QString(name));
        if (!column || column->name != name || !column->marker<TableMarkers::NoUpload>())
            continue;
        DateTime &date = column->value<DateTime>(&record);
        // Creation dates are set once; updated_at moves with each call.
        if (!date.isSet() || column->name == "updated_at")
            date = now;
    }
}

} // namespace

// The last four are null where a table has no such column, and the methods test them for that.
ServerTable::ServerTable(const RecordType &type)
    : type(type), key(keyField(type)), changed(type.field(u"sync_time")), community(type.field(u"comid")),
      report(type.field(u"rsc_id")), works(type.field(u"wid"))
{}

RowKey ServerTable::keyOf(const DB_TableBase &record) const
{
    if (key.type->kind == ValueType::Text)
        return key.value<QString>(&record);
    return key.value<int>(&record);
}

void ServerTable::setKey(DB_TableBase &record, const RowKey &rowKey) const
{
    if (key.type->kind == ValueType::Text)
        key.value<QString>(&record) = rowKey.text;
    else
        key.value<int>(&record) = rowKey.number;
}

RowKey ServerTable::nextKey()
{
    if (key.type->kind == ValueType::Text)
        return guid(type.name, ++m_lastKey);
    // The number follows the higher of the last one given out and the largest in rows: after 7,
    // with a row 12, it is 13.
    if (!rows.empty())
        m_lastKey = std::max(m_lastKey, rows.rbegin()->first.number);
    return ++m_lastKey;
}

const DB_TableBase *ServerTable::uploadedAs(const QString &uuid) const
{
    const auto known = uploaded.find(uuid);
    const auto row = known == uploaded.end() ? rows.end() : rows.find(known->second);
    return row == rows.end() ? nullptr : row->second.get();
}

ServerTables::ServerTables()
{
    for (const auto *schemes : {&DB_TableBase_rsc::Schemes(), &DB_TableBase_ast::Schemes()}) {
        for (const RecordType *type : *schemes) {
            if (!type->marker<TableMarkers::NoAutoSync>() && !type->marker<TableMarkers::LocalTable>())
                m_tables.emplace(type, *type);
        }
    }
}

ServerTable *ServerTables::find(const RecordType &type)
{
    const auto table = m_tables.find(&type);
    return table == m_tables.end() ? nullptr : &table->second;
}

const DB_TableBase &ServerTables::keep(ServerTable &table, const QString &uuid, RowKey key,
                                       const std::function<void(DB_TableBase &)> &fill)
{
    // A key given by the caller wins; the UUID only decides when there is none.
    if (const auto known = table.uploaded.find(uuid); key.isNew() && known != table.uploaded.end())
        key = known->second;
    if (key.isNew())
        key = table.nextKey();
    const auto row = table.rows.find(key);
    // An existing row is changed in place, so columns that fill() doesn't touch keep their values.
    const auto record = row == table.rows.end() ? DB_TableBase::create(table.type) : row->second;
    fill(*record);
    for (const FieldInfo &column : table.type.fields) {
        if (column.type->kind == ValueType::Text)
            column.value<QString>(record.get()) = stored(column.value<QString>(record.get()));
        else if (column.name == "udate" && m_habits.setsUdate)
            column.value<DateTime>(record.get()) = now();
    }
    // Comes after fill() and the changes to texts, so neither can alter the key.
    table.setKey(*record, key);
    setDates(*record, now());
    table.uploaded.insert_or_assign(uuid, key);
    store(table, record, stamp());
    return *record;
}

QString ServerTables::stored(QString text) const
{
    // The optional \r keeps "\r\n" from becoming "\r\r\n".
    static const QRegularExpression emoji("[\\x{10000}-\\x{10FFFF}]"), lineEnd("\r?\n");
    if (m_habits.dropsBlanks && !text.isNull())
        text = text.trimmed();
    if (!m_habits.knowsEmoji)
        text.replace(emoji, "?");
    if (m_habits.endsLinesWithCrLf)
        text.replace(lineEnd, "\r\n");
    return text;
}

void ServerTables::store(ServerTable &table, std::shared_ptr<DB_TableBase> record, const DateTime &changed)
{
    RowKey key = table.keyOf(*record);
    if (key.isNew()) {
        key = table.nextKey();
        table.setKey(*record, key);
    }
    if (table.changed)
        table.changed->value<DateTime>(record.get()) = changed;
    m_latest = std::max(m_latest, changed);
    table.rows.insert_or_assign(key, std::move(record));
}

std::vector<const DB_TableBase *> ServerTables::seen(const ServerTable &table, int community,
                                                     const DateTime &since) const
{
    const bool everybody = table.type.marker<TableMarkers::NoComidFilter>();
    std::vector<const DB_TableBase *> seen;
    for (const auto &[key, row] : table.rows) {
        // A row dated exactly since is still included. Tables without sync_time skip this test.
        if (table.changed && table.changed->value<DateTime>(row.get()) < since)
            continue;
        // An empty community counts as a match, so such rows go to everybody.
        if (everybody || communityOf(table, *row).value_or(community) == community)
            seen.push_back(row.get());
    }
    return seen;
}

DateTime ServerTables::now() const
{
    const qint64 ticks = m_fixed.isSet() ? m_fixed.ticks() : DateTime::now().ticks();
    // Cuts off fractions of a second, which RowText::date() doesn't write either.
    return DateTime::fromTicks(ticks - ticks % DateTime::ticksPerSecond);
}

// Rows without a community belong to that of their report, or to all communities.
std::optional<int> ServerTables::communityOf(const ServerTable &table, const DB_TableBase &record) const
{
    if (table.community)
        return table.community->value<int>(&record);
    if (table.report) {
        const auto *post = find<DB_Rsc_Post>(table.report->value<int>(&record));
        // A missing report gives -1 and not an empty result, which seen() would show to all.
        return post ? post->comid : -1;
    }
    if (table.works) {
        const auto *works = find<DB_Rsc_Works>(table.works->value<int>(&record));
        return works ? works->comid : -1;
    }
    return {};
}

DateTime ServerTables::stamp()
{
    if (!m_habits.datesEarly)
        return std::max({now(), m_latest, m_shown.addSeconds(1)});
    const int number = ++m_stamps;
    // Every third stamp lies 1 to 4 seconds back: number 3 gives -1 - 1 = -2, 9 gives -4 and 12
    // gives -1.
    return now().addSeconds(number % 3 == 0 ? -1 - number / 3 % 4 : 0);
}
