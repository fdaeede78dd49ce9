#pragma once

#include "ui/widgets/selectors/QuickViewGrid.h"

#include <map>

// The state of a count. Settled means repaired or disposed of.
enum class CountState { Pending, Normal, Abnormal, Settled };

// The number of members of a group in each state, and the tags for it.
class CountStates {
public:
    using ByKey = QHash<int, CountState>; // missing keys are pending

    CountStates() = default;
    CountStates(const QList<int> &things, const ByKey &states)
    {
        for (const int thing : things)
            add(states.value(thing));
    }

    void add(CountState state) { ++m_numbers[state]; }
    int of(CountState state) const;

    // Tags such as "異常:2". For states without members, Tags() adds a grey tag without a number, and
    // TagsOfPresent() none.
    QuickViews Tags(const QList<CountState> &states) const;
    QuickViews TagsOfPresent(const QList<CountState> &states) const;
    // The tags for a row in a page's list: the pending members if there are any, and all `counted` states if
    // any member has been counted.
    QuickViews TagsOfGroup(const QList<CountState> &counted) const;

    static QuickViews::value_type Tag(CountState state, bool applies = true); // grey if `applies` is false

private:
    std::map<CountState, int> m_numbers;
};
