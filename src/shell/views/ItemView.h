#pragma once

#include "shell/lists/UIPageLoopMSList.h"

// The view that opens above a list of groups and shows what one of them consists of, row by row.
class ItemView {
public:
    using Rows = UIPageLoopMSList::Items;
    struct Content {
        Rows Items;
        QuickViews States = {}; // of the group
    };
    struct Arguments {
        QString Title;                    // translated here, as ButtonText is
        std::optional<QString> Name = {}; // of the group; without it there is no strip above the rows
        std::function<Content()> Read;    // now, and whenever the user comes back: what is ticked stays so
        // For rows to tick: a button in the header, which needs at least one.
        QString Button = {}; // its key
        QString ButtonText = {};
        std::function<void(const Rows &rows)> OnClick = {}; // with all of them
    };
    static void open(const Arguments &arguments);
};
