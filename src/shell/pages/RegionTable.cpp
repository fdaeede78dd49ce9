/*
 * Creates, replaces and aims the pages of the regions. Open reuses the page in a tab or adds one
 * through its entry, and records a new one in s_pages, where the other methods find it. JumpTo and
 * ChooseLocation set filters and targets before Forget, so that the next page starts with them.
 */
#include "shell/pages/RegionTable.h"

#include "shell/pages/OpenForms.h"
#include "shell/pages/PageStandIn.h"

void RegionTable::Open(RegionEnum_all Region, Node *Tab)
{
    // Comes before the lookup in the tab, which would otherwise reopen the outdated page.
    if (IsDue(Region))
        Forget(Region);
    Chosen.raise(Region);
    PageBase::FocusOn(Region);
    if (auto *page = Tab->component<PageBase>())
        return page->Reopen();
    if (const auto entry = Entries.find(Region); entry != Entries.end())
        entry->second.Page(Tab);
    else
        Tab->add<PageStandIn>();
    s_pages[Region] = Tab->component<PageBase>();
}

void RegionTable::JumpTo(RegionEnum_all Region, int Area, int ID)
{
    OpenForms::leave(Region, [=] {
        ClearFilters({Region});
        if (const auto entry = Entries.find(Region); entry != Entries.end() && entry->second.Aim)
            entry->second.Aim(Area, ID);
        Forget(Region);
        SelectTab(Region);
    });
}

void RegionTable::Forget(RegionEnum_all Region)
{
    PageBase::Delete(Region);
    if (const Ref<PageBase> page = s_pages[Region])
        page->remove();
}

bool RegionTable::ChooseLocation(int ID)
{
    bool known = false;
    for (const auto &[region, entry] : Entries) {
        if (!entry.ChooseLocation)
            continue;
        known = true;
        // Clearing after ChooseLocation could wipe the new location again.
        entry.ClearFilter();
        entry.ChooseLocation(ID);
        Forget(region);
    }
    return known;
}

void RegionTable::ClearFilters(const QList<RegionEnum_all> &Which)
{
    for (const RegionEnum_all region : Which) {
        const auto entry = Entries.find(region);
        if (entry != Entries.end() && entry->second.ClearFilter)
            entry->second.ClearFilter();
    }
}

void RegionTable::StartAnew()
{
    for (const auto &[region, entry] : Entries) {
        const Ref<PageBase> page = s_pages[region];
        // Read before the filter is cleared and handed to Aim below, so that the selected list
        // survives the reset.
        const int area = page ? page->Area() : 0;
        if (page)
            page->IsOutdated = true;
        if (entry.ClearFilter)
            entry.ClearFilter();
        if (area != 0)
            entry.Aim(area, 0);
    }
}

bool RegionTable::IsOutdated(RegionEnum_all Region)
{
    const Ref<PageBase> page = s_pages[Region];
    return page && page->IsOutdated;
}

bool RegionTable::IsDue(RegionEnum_all Region)
{
    return IsOutdated(Region) && !OpenForms::isAnyFilledIn(Region);
}
