#pragma once

#include "shell/lists/UIPageLoopFacilities.h"

// The records of one group, above the list of groups: a card each. Those that are ticked get new photos
// together.
class GroupView {
public:
    using Cards = UIPageLoopFacilities::Items;

    struct Arguments {
        QString Title; // "[[設備列表]]"
        QString Name;  // of the group
        QString Count; // "[[設備數量]]"
        Cards Metadatas;
        std::function<void(const Cards &ticked)> OnPhotos;
        std::function<void()> OnBack = {};
    };
    static void open(const Arguments &arguments);
};
