#pragma once

#include "core/tools/Debug2.h"
#include "shell/home/HomeController.h"
#include "shell/listpages/FilterButton.h"
#include "shell/listpages/InfoParams.h"
#include "shell/pages/CameBack.h"
#include "shell/pages/PageBase.h"
#include "shell/pages/PageHead.h"

// The base of pages that list records, with the head, the filter's icon, paging and pull to refresh. The
// derived class has its filter and RecordLink as static members.
//
//     class PageConsumable : public ListPage<UIPageLoopFacilities> {
//         NoData::Tables Tables() const override;
//         FilterButton::Arguments Filter() override; // .Key, .Filter, .Placeholder; offers the choices anew
//         Items Read(int page, int perPage, int &total) override;
//         void OpenLink() override;
//     };
template<class List> class ListPage : public PageBase {
public:
    void INIT() override
    {
        Debug2::Log("初始化-" + NameOf(OnRegion));
        Info.Reset();
        PageHead::Show(ShowBell());
        FilterButton::Arguments filter = Filter();
        m_filter = filter.Filter;
        filter.OnChanged = [this] {
            Info.Reset();
            Build();
        };
        FilterButton::Add(filter);
        PageLoop = List::Load();
        Target().PageGroup->AddChild(PageLoop);
        Build();
        FillNullItem();
        MoveToOrigin();
        PageLoop->INITSpinner([] { HomeController::Instance->SYNC(); });
        CameBack::tell(PageLoop->node(), [this] { Follow(); });
        OpenLink();
    }

protected:
    using Items = typename List::Items;

    virtual NoData::Tables Tables() const = 0;                      // tables from which it reads
    virtual FilterButton::Arguments Filter() = 0;                   // without OnChanged
    virtual Items Read(int page, int perPage, int &totalcount) = 0; // `page` begins with 1
    virtual void OpenLink() {}
    virtual int PerPage() const { return 50; }
    virtual bool ShowBell() const { return true; }

    void Build() // rebuilds the list
    {
        Debug2::LogWarning(m_filter->ToString());
        PageLoop->Clear();
        Follow();
    }

private:
    void Follow() // updates the list
    {
        const Items rows = Info.Read(
            PerPage(), [this](int page, int perPage, int &total) { return Read(page, perPage, total); });
        Info.Show(PageLoop, Tables(), [this] { Build(); });
        PageLoop->Renew(rows);
        if (rows.isEmpty())
            ShowNoData(PageLoop->node(), Tables());
    }

    InfoParams Info;
    List *PageLoop = nullptr;
    const FilterData *m_filter = nullptr;
};
