#pragma once

#include "storage/queries/db_inter.h"
#include "storage/sqlite/TableMapping.h"

// The saved records of one class that wait in the outbox, read once, and the one way in which they join rows
// of the table: a record takes the place of the row that it edits, new ones follow. Nothing is there twice.
// Rows that were read in part need their UUID and key.
//
//     const auto rows = Unsent<DB_Rsc_Equip>().joined(stored, [&](const DB_Rsc_Equip &line) {
//         return line.rsc_id == id && line.is_del == 0;     // the condition that gave the stored rows
//     });
template<class Record> class Unsent {
public:
    using List = db_inter::List<Record>;

    Unsent()
    {
        const List saved = db_inter::FindTable<Record>()->template GetNewDataItems<Record>();
        for (auto record = saved.crbegin(); record != saved.crend(); ++record) {
            const QStringList names = namesOf(**record);
            // Of two edits of one row the last one counts.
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

    // The same for rows of which the newest comes first: so do the new ones.
    template<class Wanted> List joinedNewestFirst(List stored, const Wanted &wanted) const
    {
        std::ranges::reverse(stored);
        stored = joined(stored, wanted);
        std::ranges::reverse(stored);
        return stored;
    }

private:
    // By what a row is known: its UUID, and its key once the server gave it one.
    static QStringList namesOf(const Record &record)
    {
        QStringList names{record.UUID, TableMapping::of(recordType<Record>()).key(&record).toString()};
        names.removeIf([](const QString &name) { return name.isEmpty() || name == "0"; });
        return names;
    }

    QHash<QString, std::shared_ptr<Record>> m_byName;
};
