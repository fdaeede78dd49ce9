#pragma once

#include "storage/queries/db_inter.h"

// One page of a list that has a line for each group of similar items.
template<class Group, class View> struct Aggregation {
    std::optional<OrderedMap<Group, db_inter::List<View>>> Aggregate; // in the order of the list

    // The groups of a page with the keys of their items. Pages list these, and read the items when a group is
    // opened, because a group may have thousands.
    using Groups = OrderedMap<Group, QList<int>>;

    static QList<int> KeysOf(const Groups &groups) // the keys of all groups
    {
        QList<int> keys;
        for (const auto &[group, ofGroup] : groups)
            keys.append(ofGroup);
        return keys;
    }

    void Destroysellf() { Aggregate.reset(); }

    // The current items of one group. `find` reads the same list with an additional condition:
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
    // The records of all groups, in the order of the list.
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
