#pragma once

#include "shell/listpages/FilterButton.h"

// The icon in the head of a filter that scans a label. The filter is then replaced by the record of the
// label.
//
//     FilterButton::Add({.Key = …, .Filter = &FData, …, .Buttons = FilterScan::Buttons});
class FilterScan {
public:
    static QList<UIStatusBarItem *> Buttons(const FilterButton::Arguments &filter);
};
