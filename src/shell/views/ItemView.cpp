/*
 * Opens a list of a group's members and keeps it current. Read supplies the rows and tags, once
 * before the view is built and again through CameBack when the user returns. The show lambda
 * serves both cases, so ticking, the button and the empty state are handled alike.
 */
#include "shell/views/ItemView.h"

#include "shell/pages/CameBack.h"
#include "shell/pages/HeaderButton.h"
#include "shell/views/SubView.h"
#include "shell/views/Ticks.h"

void ItemView::open(const Arguments &arguments)
{
    const Content first = arguments.Read();
    // Decided once from the first rows. Rows that become selectable at a later read don't turn
    // ticking on.
    const bool canTick =
        !arguments.Button.isEmpty() && std::ranges::any_of(first.Items, &UISelector2::Metadata::EnableCheck);
    const std::function<void(bool)> tickAll = [](bool) {}; // replaced when the rows exist
    UIStateLable *strip = nullptr;
    if (arguments.Name)
        strip = UIStateLable::Load({.Text = *arguments.Name,
                                    .QuickViews = first.States,
                                    .OnValueChanged = canTick ? tickAll : nullptr});
    auto *list = UIPageLoopMSList::Load();
    SubView::open({.Title = arguments.Title, .Content = list, .Head = strip});
    // Added after SubView::open, which hides the header's buttons.
    if (!arguments.Button.isEmpty())
        HeaderButton::AddText(
            arguments.Button, arguments.ButtonText,
            [list, OnClick = arguments.OnClick] { OnClick(list->Metadatas()); }, false);
    const auto show = [=, button = arguments.Button](const Rows &rows) {
        if (canTick) {
            Ticks::Show(list, rows, strip, button);
            Ticks::_CheckSendButton(list, button, rows);
        } else {
            // Rows may arrive with EnableCheck set although the view has no button for them, so it
            // is cleared.
            for (const auto &row : rows)
                row->EnableCheck = false;
            list->Renew(rows);
        }
        if (rows.isEmpty())
            PageBase::ShowNoData(list->node());
    };
    show(first.Items);
    CameBack::tell(list->node(), [=, Read = arguments.Read] {
        const Content now = Read();
        // Must come before show, while the list still holds the old rows whose selection is
        // carried over.
        Ticks::TakeOver(list->Metadatas(), now.Items);
        if (strip)
            strip->SetQuickViews(now.States);
        show(now.Items);
    });
}
