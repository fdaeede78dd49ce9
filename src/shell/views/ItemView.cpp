#include "shell/views/ItemView.h"

#include "core/texts/Translator.h"
#include "shell/pages/HeaderButton.h"
#include "shell/pages/PageBase.h"
#include "shell/views/Ticks.h"

UIPageLoopMSList *ItemView::open(const Arguments &arguments, const UIPageLoopMSList::Items &rows)
{
    const bool hasStrip = !arguments.Name.isEmpty();
    PageBase::MoveNext(Translator::Translate(arguments.Title), hasStrip ? TessaroUI::UIBox::Height255 : 0, 0,
                       0, arguments.OnBack);
    const PageBase::UIViewGroup &views = PageBase::Target();
    views.StatusGroup->ShowButton({});
    auto *list = UIPageLoopMSList::Load();
    views.PageGroup->AddChild(list);
    const bool canTick =
        !arguments.Button.isEmpty() && std::ranges::any_of(rows, &UISelector2::Metadata::EnableCheck);
    const std::function<void(bool)> tickAll = [](bool) {}; // until the rows are there
    UIStateLable *strip = nullptr;
    if (hasStrip) {
        strip = UIStateLable::Load({.Text = arguments.Name,
                                    .QuickViews = arguments.States,
                                    .OnValueChanged = canTick ? tickAll : nullptr});
        views.Row0->AddChild(strip);
    }
    PageBase::FillNullItem();
    if (!arguments.Button.isEmpty())
        HeaderButton::AddText(arguments.Button, arguments.ButtonText, arguments.OnClick, false);
    if (canTick)
        Ticks::Show(list, rows, strip, arguments.Button);
    else
        list->SetMetaDatas(rows);
    if (rows.isEmpty())
        PageBase::ShowNoData(list->node());
    return list;
}
