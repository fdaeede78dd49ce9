/*
 * Stores measures in points and converts them to pixels at each Redraw for the layouts on its own
 * node. Set() replaces only the values it is given and then redraws, while Get() returns the
 * points unconverted.
 */
#include "ui/scaling/Pig.h"

#include "platform/rect/FlowLayoutGroup.h"
#include "platform/rect/GridLayoutGroup.h"
#include "platform/tree/Node.h"
#include "ui/scaling/Selected.h"

void Pig::Set(const Values &values)
{
    PaddingLeft = values.PaddingLeft.value_or(PaddingLeft);
    PaddingRight = values.PaddingRight.value_or(PaddingRight);
    PaddingTop = values.PaddingTop.value_or(PaddingTop);
    PaddingBottom = values.PaddingBottom.value_or(PaddingBottom);
    SpacingX = values.SpacingX.value_or(SpacingX);
    SpacingY = values.SpacingY.value_or(SpacingY);
    CellSizeX = values.CellSizeX.value_or(CellSizeX);
    CellSizeY = values.CellSizeY.value_or(CellSizeY);
    Redraw();
}

float Pig::Get(GetEnum value) const
{
    // The order must match GetEnum, whose value is the index: SpacingX is 4 and picks the fifth
    // entry.
    return selected(value, {PaddingLeft, PaddingRight, PaddingTop, PaddingBottom, SpacingX, SpacingY,
                            CellSizeX, CellSizeY});
}

void Pig::Redraw()
{
    if (!enabled())
        return;
    // A flow layout takes only the spacing. The search for a grid goes on either way.
    if (auto *flow = node()->component<FlowLayoutGroup>())
        flow->setSpacing({toPixel(SpacingX), toPixel(SpacingY)});
    auto *grid = node()->component<GridLayoutGroup>();
    if (!grid)
        return;
    // int() cuts off the fraction, so 7.8 pixels give a padding of 7.
    grid->setPaddingLeft(int(toPixel(PaddingLeft)));
    grid->setPaddingRight(int(toPixel(PaddingRight)));
    grid->setPaddingTop(int(toPixel(PaddingTop)));
    grid->setPaddingBottom(int(toPixel(PaddingBottom)));
    grid->setSpacing({toPixel(SpacingX), toPixel(SpacingY)});
    grid->setCellSize({toPixel(CellSizeX), toPixel(CellSizeY)});
}
