#pragma once

#include "shell/listpages/FilterData.h"

// The icon in a list's header that opens the filter. It has a red dot while the filter is active.
class FilterButton {
public:
    struct Arguments {
        QString Key; // key of the button
        FilterData *Filter = nullptr;
        QString Placeholder = {};             // "[[主題]], [[提報人]]": the fields that the keyword searches
        std::function<void()> OnChanged = {}; // must rebuild the list from its first page
        // Further buttons for the head of the sheet, such as FilterScan::Buttons.
        std::function<QList<UIStatusBarItem *>(const Arguments &)> Buttons = {};
    };
    static void Add(const Arguments &arguments); // adds it to the current region and replaces an earlier one

    // Opens only the sheet, above the page with this node, for lists outside of a region.
    static void Open(const Arguments &arguments, const Node *Page);

    // Call it after the filter was changed by code.
    static void Refresh(const QString &Key, const FilterData &Filter);
};
