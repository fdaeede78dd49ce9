#pragma once

#include "storage/queries/db_inter.h"
#include "storage/sqlite/TableMapping.h"

// The pending records of a class in the outbox, read once, and their merge with stored rows: an edited record
// replaces its row, new ones are appended, and there are no duplicates. Queries for stored rows that don't
// select all columns must include the UUID and the key.
//
//     const auto rows = Unsent<DB_Rsc_Equip>().joined(stored, [&](const DB_Rsc_Equip &line) {
//         return line.rsc_id == id && line.is_del == 0;     // the same condition as for the stored rows
//     });
template<class Record> class Unsent {
public:
    using List = db_inter::List<Record>;

    Unsent()
    {
        const List saved = db_inter::FindTable<Record>()->template GetNewDataItems<Record>();
        for (auto record = saved.crbegin(); record != saved.crend(); ++record) {
            const QStringList names = namesOf(**record);
            // If a row has several edits, only the last one is used.
            if (std::ranges::any_of(names, [this](const QString &name) { return m_byName.contains(name); }))
                continue;
            for (const QString &name : names)
                m_byName.insert(name, *record);
            records.prepend(*record);
        }
    }

    List records; // oldest first

    template<class Wanted> List joined(const List &stored, const Wanted &wanted) const
    {
        if (records.isEmpty())
            return stored;
        List rows;
        QSet<Record *> seen;
        const auto add = [&](const std::shared_ptr<Record> &record) {
            if (!seen.contains(record.get()) && wanted(*record))
                rows.append(record);
            seen.insert(record.get());
        };
        for (const auto &row : stored) {
            std::shared_ptr<Record> edited;
            for (const QString &name : namesOf(*row))
                edited = edited ? edited : m_byName.value(name);
            if (edited)
                add(edited);
            else
                rows.append(row);
        }
        for (const auto &record : records)
            add(record);
        return rows;
    }

    // Like joined(), for rows in descending order: new records come first.
    template<class Wanted> List joinedNewestFirst(List stored, const Wanted &wanted) const
    {
        std::ranges::reverse(stored);
        stored = joined(stored, wanted);
        std::ranges::reverse(stored);
        return stored;
    }

private:
    // The identifiers of a row: its UUID, and its key after the server has assigned one.
    static QStringList namesOf(const Record &record)
    {
        QStringList names{record.UUID, TableMapping::of(recordType<Record>()).key(&record).toString()};
        names.removeIf([](const QString &name) { return name.isEmpty() || name == "0"; });
        return names;
    }

    QHash<QString, std::shared_ptr<Record>> m_byName;
};
