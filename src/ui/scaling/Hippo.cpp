/*
 * Computes the node's size and position from points and writes them as one rectangle. Each axis is
 * handled separately, depending on whether its anchors coincide. All values pass through pixels(),
 * which adds the points for the current orientation. Anchors and pivot are only read and written
 * back unchanged.
 */
#include "ui/scaling/Hippo.h"

#include "platform/tree/Node.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/scaling/Selected.h"

void Hippo::Set(const Values &values)
{
    Width = values.Width.value_or(Width);
    Height = values.Height.value_or(Height);
    Left = values.Left.value_or(Left);
    Right = values.Right.value_or(Right);
    Top = values.Top.value_or(Top);
    Bottom = values.Bottom.value_or(Bottom);
    PosX = values.PosX.value_or(PosX);
    PosY = values.PosY.value_or(PosY);
    FixScale = values.FixScale.value_or(FixScale);
    Redraw();
}

float Hippo::Get(GetEnum value) const
{
    return selected(value, {Width, Height, Left, Right, Top, Bottom, PosX, PosY});
}

void Hippo::Redraw(float width, float height)
{
    if (!enabled())
        return;
    Node *rect = node();
    const QPointF span = rect->anchorMax() - rect->anchorMin();
    // Anchors less than 0.01 apart count as equal, so that rounding errors don't make an axis
    // stretched.
    const bool fixedX = std::abs(span.x()) < 0.01, fixedY = std::abs(span.y()) < 0.01;
    QPointF size = rect->sizeDelta();
    QPointF position = rect->anchoredPosition();
    if (fixedX) {
        // The sign is tested after the orientation's points have been added, so it is the sum that
        // decides whether the width is kept.
        if (const double w = pixels(width, Por_DWidth, Lan_DWidth); w >= 0)
            size.setX(w);
        if (_PosX)
            position.setX(pixels(PosX, Por_DPosX, Lan_DPosX));
    } else {
        const double left = pixels(Left, Por_DLeft, Lan_DLeft);
        // On a stretched axis, the size is relative to the distance between the anchors and so is
        // minus the sum of both margins. With 30 left, 10 right and a pivot of 0.5, the size is
        // -40 and the position 30 - 20 = 10.
        size.setX(-left - pixels(Right, Por_DRight, Lan_DRight));
        position.setX(left + rect->pivot().x() * size.x());
    }
    if (fixedY) {
        if (const double h = pixels(height, Por_DHeight, Lan_DHeight); h >= 0)
            size.setY(h);
        if (_PosY)
            position.setY(pixels(PosY, Por_DPosY, Lan_DPosY));
    } else {
        const double bottom = pixels(Bottom, Por_DBottom, Lan_DBottom);
        size.setY(-bottom - pixels(Top, Por_DTop, Lan_DTop));
        // Measured from the bottom, as y points up.
        position.setY(bottom + rect->pivot().y() * size.y());
    }
    rect->setRectangle(rect->anchorMin(), rect->anchorMax(), rect->pivot(), position, size);
    rect->layoutState().markAbove(); // a layout group must place the node again
}

void Hippo::Check(const std::function<void()> &OnPortrait, const std::function<void()> &OnLandscape) const
{
    const bool portrait = IOSDevices::Orientation() == OrientationEnum::Portrait;
    if (const auto &action = portrait ? OnPortrait : OnLandscape)
        action();
}

void Hippo::Check2(const std::function<void()> &OnPortrait, const std::function<void()> &OnLandscape) const
{
    // A null function stands for an orientation without a correction; Check() skips it.
    Check(Fix_Portrait ? OnPortrait : nullptr, Fix_Landscape ? OnLandscape : nullptr);
}

double Hippo::pixels(float points, float inPortrait, float inLandscape) const
{
    float sum = toPixel(points);
    // Check2() calls the function before it returns, so the lambdas may change the local `sum`.
    if (Fix_Portrait || Fix_Landscape)
        Check2([&] { sum += toPixel(inPortrait); }, [&] { sum += toPixel(inLandscape); });
    return double(sum);
}
