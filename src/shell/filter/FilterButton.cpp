/*
 * Puts a search button into the header of the current page, with a red dot that follows the
 * filter. A tap opens a search panel with the filter's present values; a change there is written
 * back, updates the dot and is then reported to the caller. The panel, the button and the caller
 * work on the same filter through the pointer in the arguments.
 */
#include "shell/filter/FilterButton.h"

#include "core/texts/Translator.h"
#include "shell/pages/PageBase.h"
#include "ui/helpers/TessaroUIUtility.h"
#include "ui/widgets/buttons/UIStatusBarItem_Icon.h"

static void open(const FilterButton::Arguments &arguments)
{
    // Copies the arguments, because the panel calls this after open() has returned.
    const auto changed = [arguments](const UISearchPanel::Filter &filter) {
        arguments.Filter->Filter_Keyword = filter.Keyword; // the rest is changed in its place
        // Needs the new keyword in the filter already, since the dot is worked out from it. The
        // caller is told last and finds both up to date.
        FilterButton::Refresh(arguments.Key, *arguments.Filter);
        arguments.OnChanged();
    };
    // Buttons is optional: without the function, the panel gets an empty list.
    UISearchPanel::Load({.PreCanvas = TessaroUI::Utility::FindCanvasRoot(PageBase::Target().Row0->node()),
                         .KEY_WORD = arguments.Filter->Filter_Keyword,
                         .ClassSystem = arguments.Filter->ClassSystem,
                         .Conditions = arguments.Filter->Filter,
                         .OnChanged = changed,
                         .Placeholder = Translator::Translate(arguments.Placeholder),
                         .Buttons = arguments.Buttons ? arguments.Buttons() : QList<UIStatusBarItem *>()});
}

void FilterButton::Add(const Arguments &arguments)
{
    UIStatusButtonGroup *header = PageBase::Target().StatusGroup;
    // Removes a button with the same key first, so that adding it again replaces it and the new
    // one uses the new arguments.
    header->RemoveButtons({arguments.Key});
    header->AddChild(arguments.Key, UIStatusBarItem_Icon::Load(
                                        {.Sprite = VYAB::LoadAB(VYAB::_svg).LoadAsset<Sprite>("New_Search"),
                                         .OnClick = [arguments](auto) { open(arguments); },
                                         .RedDot = arguments.Filter->RedDot()}));
}

void FilterButton::Refresh(const QString &Key, const FilterData &Filter)
{
    // The cast gives null if GetButton() returns null or a button of another kind; then nothing is
    // changed.
    if (auto *icon = dynamic_cast<UIStatusBarItem_Icon *>(PageBase::Target().StatusGroup->GetButton(Key)))
        icon->SetRedDot(Filter.RedDot());
}
