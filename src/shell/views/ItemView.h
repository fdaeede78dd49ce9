#pragma once

#include "shell/lists/UIPageLoopMSList.h"

// The view that opens above a list of groups and shows what one of them consists of, row by row.
class ItemView {
public:
    struct Arguments {
        QString Title;                    // translated here, as ButtonText is
        std::optional<QString> Name = {}; // of the group; without it there is no strip above the rows
        QuickViews States = {};
        // For rows to tick: a button in the header, which needs at least one.
        QString Button = {}; // its key
        QString ButtonText = {};
        std::function<void()> OnClick = {};
    };
    static UIPageLoopMSList *open(const Arguments &arguments, const UIPageLoopMSList::Items &rows);
};
