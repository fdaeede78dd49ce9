#include "gallery/frame/Region.h"
#include "shell/listpages/FilterButton.h"
#include "shell/listpages/MonthButton.h"
#include "shell/listpages/TabbedList.h"
#include "shell/lists/UIpageLoopMaintenance.h"

using TessaroUI::UIBox;

static FilterData filter({"name LIKE ?"});
static PickedPeriod period;

// A list page: its filter, its period, and two tabs of which the first is empty and gives way.
EXHIBIT(TabbedList)
{
    const auto &views = openRegion(page, "the filter, the period, and a list in two tabs", "養護巡檢");
    filter.Offer({{"[[座落]] [[樓層]]", "floor = ?", FilterData::ChoicesOf({"B1", "1F", "2F"})}});
    views.Row1->SetHeight(UIBox::Height163);
    auto *group = UIPageGroup::Load();
    views.PageGroup->AddChild(group);

    static std::unique_ptr<TabbedList> list;
    const auto rebuild = [] { list->Build(); };
    auto *tabs = UISwitch::Load();
    views.Row1->AddChild(tabs);
    const auto tab = [&](const QString &name, bool isOn) {
        return UISwitchItem::Load({.Text = name, .Parent = tabs, .IsOn = isOn, .OnSelected = [](auto) {
                                       list->Info.Reset();
                                       list->Build(true);
                                   }});
    };
    static int shown; // the page
    list = std::make_unique<TabbedList>(TabbedList::Arguments{
        .Group = group,
        .Keys = {"待養護", "已養護"},
        .Tabs = {tab("待養護", true), tab("已養護", false)},
        .Read =
            [](int tab, int page, int) {
                shown = page;
                return tab == 0 ? 0 : 37;
            },
        .MakeList =
            [](int) {
                UIpageLoopMS::Items rows;
                for (int i = 1; i <= 12; ++i)
                    rows.append(std::make_shared<UIMSCell::Metadata>(
                        UIMSCell::Metadata{.Title = QString("電梯 %1").arg(shown * 12 - 12 + i)}));
                auto *made = UIpageLoopMaintenance::Load();
                made->SetMetaDatas(rows);
                return made;
            },
    });
    group->AddChild(MonthButton::Load({.Period = &period, .OnSelected = rebuild}));
    FilterButton::Add({.Key = "filter", .Filter = &filter, .Placeholder = "[[設備名稱]]", .OnChanged = [] {
                           Exhibit::told("OnChanged", filter.ToString());
                           list->Info.Reset();
                           list->Build();
                       }});
    list->Build();
    PageBase::FillNullItem();
}
