#pragma once

#include "practice/sync/RowKey.h"

#include "platform/data/DateTime.h"
#include "platform/data/Record.h"

#include <functional>
#include <map>
#include <optional>

// One table of a back end. Its rows are records of the class whose table it is, in the order of their keys.
struct ServerTable {
    explicit ServerTable(const RecordType &type);

    const RecordType &type;
    const FieldInfo &key;
    // Null if the table has none: sync_time, comid, rsc_id, wid.
    const FieldInfo *changed;
    const FieldInfo *community;
    const FieldInfo *report;
    const FieldInfo *works;

    std::map<RowKey, std::shared_ptr<void>> rows;
    std::map<QString, RowKey> uploaded; // by UUID

    RowKey keyOf(const void *record) const;
    void setKey(void *record, const RowKey &key) const;
    RowKey nextKey(); // one that no row ever had

private:
    int m_lastKey = 0;
};

// What the company's back ends keep for the app: a table for every record class that it synchronises.
//
//     const auto pause = company.pause();
//     ServerTables &tables = company.tables();
//     tables.change<DB_Facility>(5, [](DB_Facility &facility) { facility.name = "水塔"; });
class ServerTables {
public:
    ServerTables();

    ServerTable *find(const RecordType &type); // null if it isn't synchronised
    ServerTable &of(const RecordType &type) { return m_tables.at(&type); }
    const ServerTable &of(const RecordType &type) const { return m_tables.at(&type); }

    // Records as the device should have them, in the order of their keys; their UUID is empty.
    template<class T> QList<T> all(int community) const;
    template<class T> const T *find(const RowKey &key) const;

    // What others do. A record without a key gets one. Changes get a new sync_time, an added record if it has
    // none.
    template<class T> const T &add(T record);
    template<class T, class Change> void change(const RowKey &key, Change change);
    template<class T> void remove(const RowKey &key) { of(recordType<T>()).rows.erase(key); }

    // What a device sends. The row is found by its key, or by its UUID if that came before; else it is new.
    const void *keep(ServerTable &table, const QString &uuid, RowKey key,
                     const std::function<void(void *)> &fill);

    // Rows that a community sees, changed at that time or later.
    std::vector<const void *> seen(const ServerTable &table, int community, const DateTime &since = {}) const;

    // Every change after this is later than all before, in whole seconds.
    void show() { m_shown = m_latest; }

    // The company's clock. A fixed one stands still.
    DateTime now() const;
    void fixClock(const DateTime &time) { m_fixed = time; }

private:
    // Under its key, or a new one if it has none.
    void store(ServerTable &table, std::shared_ptr<void> record, const DateTime &changed);
    std::optional<int> communityOf(const ServerTable &table, const void *record) const;
    DateTime stamp() const;

    std::map<const RecordType *, ServerTable> m_tables;
    DateTime m_fixed;
    DateTime m_shown;
    DateTime m_latest;
};

template<class T> QList<T> ServerTables::all(int community) const
{
    QList<T> records;
    for (const void *record : seen(of(recordType<T>()), community))
        records.append(*static_cast<const T *>(record));
    return records;
}

template<class T> const T *ServerTables::find(const RowKey &key) const
{
    const auto &rows = of(recordType<T>()).rows;
    const auto row = rows.find(key);
    return row == rows.end() ? nullptr : static_cast<const T *>(row->second.get());
}

template<class T> const T &ServerTables::add(T record)
{
    ServerTable &table = of(recordType<T>());
    const auto stored = std::make_shared<T>(std::move(record));
    const DateTime changed = table.changed ? table.changed->value<DateTime>(stored.get()) : DateTime();
    store(table, stored, changed.isSet() ? changed : stamp());
    return *stored;
}

template<class T, class Change> void ServerTables::change(const RowKey &key, Change change)
{
    const auto changed = std::make_shared<T>(*find<T>(key));
    change(*changed);
    store(of(recordType<T>()), changed, stamp());
}
