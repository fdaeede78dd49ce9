#pragma once

#include "platform/time/Event.h"
#include "shell/pages/PageBase.h"

// The pages of the regions. Business rooms register them here, because rooms can't include each other or the
// home scenes. A region without an entry shows a placeholder.
class RegionTable {
public:
    struct Entry {
        std::function<void(Node *tab)> Page = {};        // adds the page to its tab
        std::function<void()> ClearFilter = {};          // also works while the page doesn't exist
        std::function<void(int Area, int ID)> Aim = {};  // the next INIT opens this record in that tab
        std::function<void(int ID)> ChooseLocation = {}; // the next INIT lists that storage location only
    };
    static inline std::map<RegionEnum_all, Entry> Entries;

    template<class Page> static Entry EntryOf()
    {
        Entry entry{
            .Page = [](Node *tab) { tab->add<Page>(); }, .ClearFilter = Page::ClearFilter, .Aim = Page::Aim};
        if constexpr (requires { Page::ChooseLocation(0); })
            entry.ChooseLocation = Page::ChooseLocation;
        return entry;
    }

    static inline QList<RegionEnum_all> Tabs; // tabs of the current home scene, which the user may open
    static bool IsOffered(RegionEnum_all Region) { return Tabs.contains(Region) && Entries.contains(Region); }

    static inline Event<RegionEnum_all> Chosen;                  // raised before the page is shown
    static inline std::function<void(RegionEnum_all)> SelectTab; // selects the tab in the current home scene

    static void Open(RegionEnum_all Region, Node *Tab);          // called when its tab is selected
    static void JumpTo(RegionEnum_all Region, int Area, int ID); // opens a record in another region
    static void Forget(RegionEnum_all Region); // closes the page, so that the tab creates a new one
    static bool ChooseLocation(int ID);        // for scanned labels; false if no page has storage locations
    static void
    ClearFilters(const QList<RegionEnum_all> &Which); // call it when the user or community changes

    // Call it after a long break. Resets the filters of all regions, and replaces each page as soon as the
    // user sees its list again. A form with input stays open until then. The selected list stays selected.
    static void StartAnew();
    static bool IsOutdated(RegionEnum_all Region); // the page is from before the break
    static bool IsDue(RegionEnum_all Region);      // it is, and has no form with input

private:
    static inline std::map<RegionEnum_all, Ref<PageBase>> s_pages;
};
