/*
 * Shows a record with a bar of tabs and builds their contents on demand. open creates the bar and
 * an empty page group, and choose adds a tab's page at the first selection and afterwards only
 * brings it to the front. Tabs are found by Name, so names must differ within a view.
 */
#include "shell/views/TabbedView.h"

#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "shell/lists/UIPageLoop.h"
#include "shell/pages/PageBase.h"
#include "shell/pages/UIPageGroup.h"
#include "shell/views/SubView.h"
#include "ui/widgets/bars/UISwitchItem.h"

static void choose(const TabbedView::Tab &tab, UIPageGroup *pages)
{
    if (!pages->FindPage(tab.Name).first) {
        if (tab.MakeList) {
            pages->AddChild(tab.Name, tab.MakeList());
        } else {
            auto *page = TessaroUI::UIPage::Load();
            pages->AddChild(tab.Name, page);
            tab.Fill(page);
        }
    }
    pages->FocusOn(tab.Name);
    // The key is asked for at every selection, so it may change in between. A tab without Button
    // leaves the header as it is.
    if (tab.Button)
        PageBase::Target().StatusGroup->ShowButton(tab.Button(), false, true);
}

const UISwitch *TabbedView::open(const Arguments &arguments)
{
    auto *bar = UISwitch::Load();
    auto *pages = UIPageGroup::Load();
    SubView::open({.Title = arguments.Title,
                   .Content = pages,
                   .Head = arguments.Head,
                   .Tabs = bar,
                   .OnBack = arguments.OnBack});
    if (arguments.AddButtons)
        arguments.AddButtons();
    const QString log = arguments.Log.isEmpty() ? NameOf(PageBase::OnRegion) + ".顯示." : arguments.Log;
    for (const Tab &tab : arguments.Tabs) {
        // Copies the tab, because the callback outlives the arguments.
        const auto show = [=] {
            Debug2::Log(log + tab.Name);
            choose(tab, pages);
        };
        // Once the bar has a selection, later matches stay off. If two tabs keep the default Area
        // 0, the first wins.
        const bool isOn = !bar->Selected && tab.Area == arguments.Area;
        UISwitchItem::Load({.Text = Translator::Translate("[[" + tab.Name + "]]"),
                            .Parent = bar,
                            .IsOn = isOn,
                            .OnSelected = [=](auto) { show(); }});
        if (isOn)
            show();
    } // if no tab is on, the bar selects the first one
    return bar;
}
