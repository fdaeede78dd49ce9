#include "shell/views/TabbedView.h"

#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "shell/pages/PageBase.h"
#include "shell/pages/UIPageGroup.h"
#include "shell/views/SubPage.h"
#include "ui/widgets/bars/UISwitchItem.h"

static void choose(const TabbedView::Tab &tab, UIPageGroup *pages)
{
    Debug2::Log(NameOf(PageBase::OnRegion) + ".顯示." + tab.Name);
    if (!pages->FindPage(tab.Name).first) {
        auto *page = TessaroUI::UIPage::Load(SubPage::Ground);
        pages->AddChild(tab.Name, page);
        tab.Fill(page);
    }
    pages->FocusOn(tab.Name);
}

void TabbedView::open(const Arguments &arguments)
{
    PageBase::MoveNext(Translator::Translate(arguments.Title), TessaroUI::UIBox::Height255,
                       TessaroUI::UIBox::Height163);
    const PageBase::UIViewGroup &views = PageBase::Target();
    views.StatusGroup->ShowButton({});
    views.Row0->AddChild(UIInfo::Load(arguments.Head));
    auto *pages = UIPageGroup::Load();
    views.PageGroup->AddChild(pages);
    auto *bar = UISwitch::Load();
    for (const Tab &tab : arguments.Tabs) {
        const bool isOn = tab.Area == arguments.Area;
        UISwitchItem::Load({.Text = Translator::Translate("[[" + tab.Name + "]]"),
                            .Parent = bar,
                            .IsOn = isOn,
                            .OnSelected = [=](auto) { choose(tab, pages); }});
        if (isOn)
            choose(tab, pages);
    }
    views.Row1->AddChild(bar); // without any that is on, it turns on its first one
    PageBase::FillNullItem();
}
