/*
 * Connects a list's FilterData with its header icon and the search sheet. The sheet changes the
 * options in place and reports the keyword; then the icon's dot is updated and the list is rebuilt
 * through OnChanged.
 */
#include "shell/listpages/FilterButton.h"

#include "core/texts/Translator.h"
#include "shell/pages/HeaderButton.h"
#include "shell/pages/PageBase.h"
#include "ui/helpers/TessaroUIUtility.h"

void FilterButton::Open(const Arguments &arguments, const Node *Page)
{
    // The arguments are copied, but Filter remains a plain pointer, so the FilterData must outlive
    // the sheet.
    const auto changed = [arguments](const UISearchPanel::Filter &filter) {
        arguments.Filter->Search(filter.Keyword); // the other members are shared with the sheet
        Refresh(arguments.Key, *arguments.Filter);
        arguments.OnChanged();
    };
    UISearchPanel::Load(
        {.PreCanvas = TessaroUI::Utility::FindCanvasRoot(Page),
         .KEY_WORD = arguments.Filter->Filter_Keyword,
         .ClassSystem = arguments.Filter->ClassSystem,
         .Conditions = arguments.Filter->Filter,
         .OnChanged = changed,
         .Placeholder = Translator::Translate(arguments.Placeholder),
         .Buttons = arguments.Buttons ? arguments.Buttons(arguments) : QList<UIStatusBarItem *>()});
}

void FilterButton::Add(const Arguments &arguments)
{
    // The page is looked up at the click, not when the icon is added.
    HeaderButton::AddIcon(arguments.Key, "New_Search", [arguments] {
        Open(arguments, PageBase::Target().Row0->node());
    })->SetRedDot(arguments.Filter->RedDot());
}

void FilterButton::Refresh(const QString &Key, const FilterData &Filter)
{
    // The cast gives null for a button of another type, which is then left alone.
    if (auto *icon = dynamic_cast<UIStatusBarItem_Icon *>(PageBase::Target().StatusGroup->GetButton(Key)))
        icon->SetRedDot(Filter.RedDot());
}
