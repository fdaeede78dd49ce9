#pragma once

#include "platform/time/Event.h"
#include "shell/pages/PageBase.h"

// What the business rooms put into the regions, which see neither each other nor the home scenes. Each
// enters its own pages; a region without an entry shows a placard.
class RegionTable {
public:
    struct Entry {
        std::function<void(Node *tab)> Page = {};        // adds the page to its tab
        std::function<void()> ClearFilter = {};          // also of a page that isn't there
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

    static inline QList<RegionEnum_all> Tabs; // of the home that is shown: what this user may enter
    static bool IsOffered(RegionEnum_all Region) { return Tabs.contains(Region) && Entries.contains(Region); }

    static inline Event<RegionEnum_all> Chosen;                  // before its page is shown
    static inline std::function<void(RegionEnum_all)> SelectTab; // switches it on, in the home that is shown

    static void Open(RegionEnum_all Region, Node *Tab);          // its tab was switched on
    static void JumpTo(RegionEnum_all Region, int Area, int ID); // to a record, if there is a page
    static void Forget(RegionEnum_all Region); // its page: the next choice of its tab makes a new one
    static bool ChooseLocation(int ID);        // was scanned; false if no page knows storage locations
    static void ClearFilters(const QList<RegionEnum_all> &Which); // at another user or community

private:
    static inline std::map<RegionEnum_all, Ref<PageBase>> s_pages;
};
