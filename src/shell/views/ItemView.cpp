#include "shell/views/ItemView.h"

#include "shell/pages/HeaderButton.h"
#include "shell/pages/PageBase.h"
#include "shell/views/SubView.h"
#include "shell/views/Ticks.h"

UIPageLoopMSList *ItemView::open(const Arguments &arguments, const UIPageLoopMSList::Items &rows)
{
    const bool canTick =
        !arguments.Button.isEmpty() && std::ranges::any_of(rows, &UISelector2::Metadata::EnableCheck);
    const std::function<void(bool)> tickAll = [](bool) {}; // until the rows are there
    UIStateLable *strip = nullptr;
    if (arguments.Name)
        strip = UIStateLable::Load({.Text = *arguments.Name,
                                    .QuickViews = arguments.States,
                                    .OnValueChanged = canTick ? tickAll : nullptr});
    auto *list = UIPageLoopMSList::Load();
    SubView::open({.Title = arguments.Title, .Content = list, .Head = strip});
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
