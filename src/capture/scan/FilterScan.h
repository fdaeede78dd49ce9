#pragma once

#include "shell/listpages/FilterButton.h"

// The icon in the head of a filter's sheet that reads a label. Its record takes the place of the whole
// choice.
//
//     FilterButton::Add({.Key = …, .Filter = &FData, …, .Buttons = FilterScan::Buttons});
class FilterScan {
public:
    static QList<UIStatusBarItem *> Buttons(const FilterButton::Arguments &filter);
};
