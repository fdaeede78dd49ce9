/*
 * Merges partial updates into the stored point values and passes them in pixels to the layout
 * group that a subclass supplies.
 */
#include "ui/scaling/LineAdapter.h"

#include "platform/rect/LineLayoutGroup.h"
#include "ui/scaling/Selected.h"

void LineAdapter::Set(const Values &values)
{
    PaddingLeft = values.PaddingLeft.value_or(PaddingLeft);
    PaddingRight = values.PaddingRight.value_or(PaddingRight);
    PaddingTop = values.PaddingTop.value_or(PaddingTop);
    PaddingBottom = values.PaddingBottom.value_or(PaddingBottom);
    Spacing = values.Spacing.value_or(Spacing);
    Redraw();
}

float LineAdapter::Get(GetEnum value) const
{
    return selected(value, {PaddingLeft, PaddingRight, PaddingTop, PaddingBottom, Spacing});
}

void LineAdapter::Redraw()
{
    // Without a group the values are only stored, and a later Redraw can apply them.
    LineLayoutGroup *line = enabled() ? group() : nullptr;
    if (!line)
        return;
    // int() drops the fraction, so 10.9 pixels become 10; the spacing keeps its fraction.
    line->setPaddingLeft(int(toPixel(PaddingLeft)));
    line->setPaddingRight(int(toPixel(PaddingRight)));
    line->setPaddingTop(int(toPixel(PaddingTop)));
    line->setPaddingBottom(int(toPixel(PaddingBottom)));
    line->setSpacing(double(toPixel(Spacing)));
    // With the default of 0, the group's own least width stays untouched.
    if (LeastWidth > 0)
        line->setLeastWidth(double(toPixel(LeastWidth)));
}
