#include "shell/pages/RegionTable.h"

#include "shell/pages/PageStandIn.h"

void RegionTable::Open(RegionEnum_all Region, Node *Tab)
{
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
    const auto entry = Entries.find(Region);
    if (entry == Entries.end())
        return SelectTab(Region);
    entry->second.ClearFilter();
    PageBase::Clear(Region);
    entry->second.Aim(Area, ID);
    const Ref<PageBase> page = s_pages[Region]; // a new one builds itself
    SelectTab(Region);
    if (page)
        page->INIT();
}

void RegionTable::ClearFilters(const QList<RegionEnum_all> &Which)
{
    for (const RegionEnum_all region : Which) {
        if (const auto entry = Entries.find(region); entry != Entries.end())
            entry->second.ClearFilter();
    }
}
