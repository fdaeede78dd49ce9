#pragma once

#include "practice/Habits.h"
#include "practice/sync/RowKey.h"

#include "storage/schema/DB_TableBase.h"

#include <functional>
#include <map>
#include <optional>

// A table of a back end. Its rows are records of the corresponding class, ordered by key.
struct ServerTable {
    explicit ServerTable(const RecordType &type);

    const RecordType &type;
    const FieldInfo &key;
    // The columns sync_time, comid, and rsc_id or wid; null if the table doesn't have them.
    const FieldInfo *changed;
    const FieldInfo *community;
    const FieldInfo *report;
    const FieldInfo *works;

    std::map<RowKey, std::shared_ptr<DB_TableBase>> rows;
    std::map<QString, RowKey> uploaded; // by UUID

    RowKey keyOf(const DB_TableBase &record) const;
    void setKey(DB_TableBase &record, const RowKey &key) const;
    RowKey nextKey();                                          // a key that no row has ever had
    const DB_TableBase *uploadedAs(const QString &uuid) const; // null if nothing was, or the row was deleted

private:
    int m_lastKey = 0;
};

// The database of the company's back ends, with a table for each synchronised record class.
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

    // The records that devices should have, ordered by key. Their UUID is empty.
    template<class T> QList<T> all(int community) const;
    template<class T> const T *find(const RowKey &key) const;

    // Changes by other users. A new record gets a key and a sync_time if it has none. A changed one always
    // gets a new sync_time.
    template<class T> const T &add(T record);
    template<class T, class Change> void change(const RowKey &key, Change change);
    template<class T> void remove(const RowKey &key) { of(recordType<T>()).rows.erase(key); }

    // Stores a row from a device. An existing row is found by its key, or by the UUID of an earlier upload.
    const DB_TableBase &keep(ServerTable &table, const QString &uuid, RowKey key,
                             const std::function<void(DB_TableBase &)> &fill);
    void setHabits(const Habits &habits) { m_habits = habits; }
    const Habits &habits() const { return m_habits; }
    QString stored(QString text) const; // as the back ends store it

    // The rows of a community that changed at `since` or later.
    std::vector<const DB_TableBase *> seen(const ServerTable &table, int community,
                                           const DateTime &since = {}) const;

    // Ensures that later changes get a later time, as times are in whole seconds.
    void show() { m_shown = m_latest; }

    // The time of the servers, which can be fixed for tests.
    DateTime now() const;
    void fixClock(const DateTime &time) { m_fixed = time; }

private:
    // Adds or replaces a row. It gets a key if it has none.
    void store(ServerTable &table, std::shared_ptr<DB_TableBase> record, const DateTime &changed);
    std::optional<int> communityOf(const ServerTable &table, const DB_TableBase &record) const;
    DateTime stamp();

    std::map<const RecordType *, ServerTable> m_tables;
    Habits m_habits;
    DateTime m_fixed;
    DateTime m_shown;
    DateTime m_latest;
    int m_stamps = 0;
};

template<class T> QList<T> ServerTables::all(int community) const
{
    QList<T> records;
    for (const DB_TableBase *record : seen(of(recordType<T>()), community))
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
