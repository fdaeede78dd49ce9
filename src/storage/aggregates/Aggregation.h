#pragma once

#include "storage/queries/db_inter.h"

// One page of a list with a line for each group of like things.
template<class Group, class View> struct Aggregation {
    std::optional<OrderedMap<Group, db_inter::List<View>>> Aggregate; // in the order of the list

    // The same page without its things, which are read once their group is opened: a group may have
    // thousands. Pages list these.
    using Groups = OrderedMap<Group, QList<int>>;

    static QList<int> KeysOf(const Groups &groups) // of all of them
    {
        QList<int> keys;
        for (const auto &[group, ofGroup] : groups)
            keys.append(ofGroup);
        return keys;
    }

    void Destroysellf() { Aggregate.reset(); }

    // The things of one group as they are by now. `find` reads the same list with one more condition:
    //     find(conditions, page, perpage, totalcount)
    template<class Find>
    static db_inter::List<View> Again(const Group &group, const QString &key, const QList<int> &keys,
                                      const Find &find)
    {
        const QString json = u'[' + db_inter::SqlIn(keys).join(u',') + u']';
        int total = 0;
        const auto found =
            find(QList{WhereString(key + " in (select value from json_each(?))", {json})}, 1, INT_MAX, total);
        return found.Aggregate ? found.Aggregate->value(group) : db_inter::List<View>();
    }

protected:
    // In the order of the list.
    template<class Record> static db_inter::List<Record> rowsOf(const Groups &groups, int Record::*key)
    {
        const QList<int> keys = KeysOf(groups);
        const auto stored = db_inter::GetItemsByKey(key, keys);
        db_inter::List<Record> rows;
        for (const int each : keys)
            rows.append(stored.value(each));
        return rows;
    }
};
