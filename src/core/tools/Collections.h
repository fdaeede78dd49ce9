#pragma once

#include "platform/data/OrderedMap.h"

#include <algorithm>
#include <stdexcept>

namespace Tovrin::Utility {

// Throws at the first key that the target already has. The pairs before it stay added.
template<class Key, class Value>
void AddRange(OrderedMap<Key, Value> &target, const OrderedMap<Key, Value> &source)
{
    for (const auto &[key, value] : source) {
        if (target.contains(key))
            throw std::invalid_argument("The dictionary already holds a key that is being added.");
        target.insert(key, value);
    }
}

template<class Key, class Value>
void AddRangeOverride(OrderedMap<Key, Value> &target, const OrderedMap<Key, Value> &source)
{
    for (const auto &[key, value] : source)
        target.insert(key, value);
}

template<class Key, class Value>
void AddRangeNewOnly(OrderedMap<Key, Value> &target, const OrderedMap<Key, Value> &source)
{
    for (const auto &[key, value] : source) {
        if (!target.contains(key))
            target.insert(key, value);
    }
}

// Inserts into a list in ascending order. An item goes before equal ones, except if it equals the last one:
// then it is appended.
template<class T> void AddSorted(QList<T> &list, const T &item)
{
    if (list.isEmpty() || !(item < list.last()))
        list.append(item);
    else
        list.insert(std::lower_bound(list.cbegin(), list.cend(), item), item);
}

template<class Sequence, class Action> void ForEach(const Sequence &sequence, Action action)
{
    std::for_each(sequence.begin(), sequence.end(), action);
}

// Stops after the first element for which the predicate is true.
template<class Sequence, class Predicate> void ForEachOrBreak(const Sequence &sequence, Predicate predicate)
{
    (void)std::find_if(sequence.begin(), sequence.end(), predicate);
}

// True if the dictionary has any of the keys.
template<class Key, class Value>
bool ContainsKeys(const OrderedMap<Key, Value> &dictionary, const QList<Key> &keys)
{
    return std::any_of(keys.begin(), keys.end(), [&](const Key &key) { return dictionary.contains(key); });
}

} // namespace Tovrin::Utility
