#pragma once

#include "shell/listpages/FilterData.h"

// The icon in the header of a list that opens the sheet of its filter. A red dot says that something is on.
class FilterButton {
public:
    struct Arguments {
        QString Key; // of the button
        FilterData *Filter = nullptr;
        QString Placeholder = {};             // "[[主題]], [[提報人]]": what the keyword is held against
        std::function<void()> OnChanged = {}; // the list is to be built anew, from its first page
        // More of them, for the sheet's head: FilterScan::Buttons reads labels.
        std::function<QList<UIStatusBarItem *>(const Arguments &)> Buttons = {};
    };
    static void Add(const Arguments &arguments); // to the shown region, in place of an earlier one

    // Its sheet alone, above the page that has this node: for lists that aren't a region's.
    static void Open(const Arguments &arguments, const Node *Page);

    static void Refresh(const QString &Key, const FilterData &Filter); // after a change without the sheet
};
