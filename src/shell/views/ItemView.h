#pragma once

#include "shell/lists/UIPageLoopMSList.h"

// The view that lists the members of a group, above a list of groups.
class ItemView {
public:
    using Rows = UIPageLoopMSList::Items;
    struct Content {
        Rows Items;
        QuickViews States = {}; // tags of the group
    };
    struct Arguments {
        QString Title;                    // translated by the view, like ButtonText
        std::optional<QString> Name = {}; // name of the group; without it there is no strip above the rows
        std::function<Content()>
            Read; // called now and whenever the user returns; selected rows stay selected
        // For selectable rows: a button in the header, enabled while at least one is selected.
        QString Button = {}; // its key
        QString ButtonText = {};
        std::function<void(const Rows &rows)> OnClick = {}; // called with all rows
    };
    static void open(const Arguments &arguments);
};
