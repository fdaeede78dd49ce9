#pragma once

#include "storage/queries/db_inter.h"

// One page of a list with a line for each group of like things.
template<class Group, class View> struct Aggregation {
    std::optional<OrderedMap<Group, db_inter::List<View>>> Aggregate; // in the order of the list

    void Destroysellf() { Aggregate.reset(); }
};
