#pragma once

#include "Compare.h"
#include "SignedIn.h"

#include "platform/tree/Templates.h"
#include "shell/pages/RegionTable.h"

// From the first choice of a region until its list stands, against the one query that the list needs.
template<class List>
int compareOpening(const char *name, RegionEnum_all region, const std::function<void()> &query, double limit)
{
    Node *root = nullptr;
    const auto open = [&] {
        PageBase::FocusOn(region);
        RegionTable::Entries[region].Page(root);
        const List *list = nullptr;
        while (!list || list->TopRow() < 0) {
            Clock::step();
            list = root->componentBelow<List>();
        }
    };
    double plain = 10, ours = 10;
    for (int round = 0; round < 6; ++round) {
        root = Templates::load("_tessaroui/PageRoot");
        root->setParentNode(Stage::root());
        const double time = timed(open, 1);
        if (round > 0) // templates are read once
            ours = std::min(ours, time);
        plain = std::min(plain, timed(query, 1));
        PageBase::Reset();
        root->destroyNow();
    }
    return report(name, ours, plain, limit);
}
