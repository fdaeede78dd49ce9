#pragma once

#include "storage/queries/db_inter.h"

// One page of a list with a line for each group of like things.
template<class Group, class View> struct Aggregation {
    std::optional<OrderedMap<Group, db_inter::List<View>>> Aggregate; // in the order of the list

    void Destroysellf() { Aggregate.reset(); }

    // The things of one group as they are by now. `find` reads the same list with one more condition:
    //     find(conditions, page, perpage, totalcount)
    template<class Find>
    static db_inter::List<View> Again(const Group &group, const QString &key, const QList<int> &keys,
                                      const Find &find)
    {
        const QStringList texts = db_inter::SqlIn(keys);
        const WhereString ofGroup(key + " in " + db_inter::SqlInQmark(texts),
                                  QList<SqlValue>(texts.begin(), texts.end()));
        int total = 0;
        const auto found = find(QList{ofGroup}, 1, INT_MAX, total);
        return found.Aggregate ? found.Aggregate->value(group) : db_inter::List<View>();
    }
};
