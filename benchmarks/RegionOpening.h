#pragma once

#include "Compare.h"
#include "SignedIn.h"

#include "platform/tree/Templates.h"
#include "shell/pages/RegionTable.h"

// The time from the first selection of a region until its list is shown, against the list's query alone.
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
        if (round > 0) // the first round also reads templates
            ours = std::min(ours, time);
        plain = std::min(plain, timed(query, 1));
        PageBase::Reset();
        root->destroyNow();
    }
    return report(name, ours, plain, limit);
}
