#pragma once

#include "shell/filter/FilterData.h"

// The icon in the header of a list that opens the sheet of its filter. A red dot says that something is on.
class FilterButton {
public:
    struct Arguments {
        QString Key; // of the button
        FilterData *Filter = nullptr;
        QString Placeholder = {};             // "[[主題]], [[提報人]]": what the keyword is held against
        std::function<void()> OnChanged = {}; // the list is to be built anew, from its first page
        std::function<QList<UIStatusBarItem *>()> Buttons = {}; // more, for the sheet's head
    };
    static void Add(const Arguments &arguments); // to the shown region, in place of an earlier one

    static void Refresh(const QString &Key, const FilterData &Filter); // after a change without the sheet
};
