#include "shell/pages/RegionTable.h"

#include "shell/pages/OpenForms.h"
#include "shell/pages/PageStandIn.h"

#include <QScopedValueRollback>

static bool s_isJumping = false; // then the page is built anew, whatever it does when it is chosen again

void RegionTable::Open(RegionEnum_all Region, Node *Tab)
{
    Chosen.raise(Region);
    PageBase::FocusOn(Region);
    if (auto *page = Tab->component<PageBase>()) {
        if (!s_isJumping)
            page->Reopen();
        return;
    }
    if (const auto entry = Entries.find(Region); entry != Entries.end())
        entry->second.Page(Tab);
    else
        Tab->add<PageStandIn>();
    s_pages[Region] = Tab->component<PageBase>();
}

void RegionTable::JumpTo(RegionEnum_all Region, int Area, int ID)
{
    OpenForms::leave(Region, [=] { openAt(Region, Area, ID); });
}

void RegionTable::openAt(RegionEnum_all Region, int Area, int ID)
{
    const auto entry = Entries.find(Region);
    if (entry == Entries.end())
        return SelectTab(Region);
    if (entry->second.ClearFilter)
        entry->second.ClearFilter();
    PageBase::Clear(Region);
    if (entry->second.Aim)
        entry->second.Aim(Area, ID);
    const Ref<PageBase> page = s_pages[Region]; // a new one builds itself
    {
        const QScopedValueRollback jumping(s_isJumping, true);
        SelectTab(Region);
    }
    if (page)
        page->INIT();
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
