#pragma once

#include "ui/widgets/selectors/QuickViewGrid.h"

#include <map>

// How the count of one thing stands. What was repaired or disposed of is settled.
enum class CountState { Pending, Normal, Abnormal, Settled };

// How many things of a group are in each state, and the tags that tell it.
class CountStates {
public:
    using ByKey = QHash<int, CountState>; // of a whole page; what isn't there is pending

    CountStates() = default;
    CountStates(const QList<int> &things, const ByKey &states)
    {
        for (const int thing : things)
            add(states.value(thing));
    }

    void add(CountState state) { ++m_numbers[state]; }
    int of(CountState state) const;

    // "異常:2". A state of which there is none is gray and has no number, or is left out.
    QuickViews Tags(const QList<CountState> &states) const;
    QuickViews TagsOfPresent(const QList<CountState> &states) const;
    // Of a line in a page's list: what is pending, and the others as soon as there is one of them.
    QuickViews TagsOfGroup(const QList<CountState> &counted) const;

    static QuickViews::value_type Tag(CountState state, bool applies = true); // of one thing

private:
    std::map<CountState, int> m_numbers;
};
