/*
 * Stacks the cells of an item in one container, passes changes on to them and sums up their state.
 * Load adds the cells before the container fades in at its start.
 */
#include "ui/widgets/selectors/UISelectorCells.h"

#include "platform/tree/Tweens.h"

UISelectorCells *UISelectorCells::Load(const QList<std::shared_ptr<UISelectorCell::Data>> &Cells,
                                       const std::function<void()> &OnChanged)
{
    auto *container = UIBase::Load<UISelectorCells>();
    for (const auto &data : Cells)
        container->AddChild(UISelectorCell::Load(data, OnChanged));
    return container;
}

void UISelectorCells::AddChild(UISelectorCell *Child) { Child->node()->setParentNode(node()); }

bool UISelectorCells::IsOn() const
{
    return std::ranges::any_of(node()->componentsBelow<UISelectorCell>(), &UISelectorCell::IsOn);
}

void UISelectorCells::SetIsOn(bool on)
{
    for (UISelectorCell *cell : node()->componentsBelow<UISelectorCell>())
        cell->SetIsOn(on);
}

TickBox::Mark UISelectorCells::State() const
{
    // Cells without a box count for neither number, as their IsOn is false. With two boxes among
    // three parts and one of them ticked, the result is 1 of 2, a minus. Each direct child must be
    // a cell, because the result of the lookup is used unchecked.
    int ticked = 0, tickable = 0;
    for (const Node *child : node()->children()) {
        const auto *cell = child->component<UISelectorCell>();
        ticked += cell->IsOn();
        tickable += cell->EnableCheck();
    }
    return TickBox::of(ticked, tickable);
}

void UISelectorCells::onStart()
{
    UIBase::onStart();
    // Taps are enabled when the fade has ended.
    CG()->fade(1, {.seconds = 0.2, .done = [this] { SetBlocksRaycasts(true); }});
}
