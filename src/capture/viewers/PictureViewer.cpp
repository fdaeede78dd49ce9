/*
 * Shows a picture fitted into a square and lets fingers move and zoom it. Pressed fingers are kept
 * in a list; each drag step compares their centre and spread before and after, and move turns the
 * difference into position and scale of the target node. The position is limited while a single
 * finger drags, and again once fewer than two are left. A new picture starts centred unless it has
 * the size of the last one.
 */
#include "capture/viewers/PictureViewer.h"

#include "platform/graphics/Picture.h"
#include "platform/input/Pointer.h"
#include "platform/tree/Graphics.h"

constexpr double dClamp = 50; // minimum visible part of the picture, in units

void PictureViewer::onEnable()
{
    // Kept so that onDisable can restore the value found here.
    m_multiTouchBefore = Pointer::multiTouch();
    Pointer::setMultiTouch(true);
}

void PictureViewer::onDisable()
{
    Pointer::setMultiTouch(m_multiTouchBefore);
    // A finger left in the list would count as pressed in the next gesture.
    m_fingers.clear();
}

void PictureViewer::onRectChange()
{
    SetTextFormat(m_format);
    // Without this, ResetTargetImgSize would return early for the same picture and leave it at the
    // size for the old rectangle.
    forgetPlace();
    ResetTargetImgSize();
}

void PictureViewer::setCaption(const QString &text)
{
    Graphics::setText(m_text, text);
    m_text->setActive(!text.isEmpty());
}

void PictureViewer::SetTextFormat(TextFormat format)
{
    m_format = format;
    constexpr double across = 800; // side of the square in units
    // With a shorter side of 1200, the sizes are 40 * 1200 / 800 = 60 and 22 * 1200 / 800 = 33.
    Graphics::setFontSize(m_text, int((format == TextFormat::none ? 40 : 22) * shorterSide() / across));
}

void PictureViewer::setPicture(const QImage &picture)
{
    Graphics::picture(m_TargetRT)->setPhoto(picture);
    ResetTargetImgSize();
}

void PictureViewer::setSide(double side)
{
    if (std::exchange(m_side, side) != side)
        forgetPlace();
}

void PictureViewer::ResetTargetImgSize()
{
    const QSizeF size(Graphics::picture(m_TargetRT)->implicitWidth(),
                      Graphics::picture(m_TargetRT)->implicitHeight());
    m_loading->setActive(size.isEmpty());
    if (!size.isEmpty() && size == m_PreSize)
        return;
    m_PreSize = size.toSize();
    // With 800 units across, a side of 800 and a shorter side of 1200, the square is 1200 wide,
    // and a picture of 4000 x 3000 is shown at 1200 x 900.
    const QSizeF shown = size.scaled(m_side * unit(), m_side * unit(), Qt::KeepAspectRatio);
    m_TargetRT->setSizeDelta({shown.width(), shown.height()});
    m_TargetRT->setAnchoredPosition({});
    m_TargetRT->setLocalScale({1, 1, 1});
}

void PictureViewer::onPointerDown(const PointerEvent &event)
{
    m_fingers << Finger{event.id, event.position};
}

void PictureViewer::onPointerUp(const PointerEvent &event)
{
    m_fingers.removeIf([&](const Finger &finger) { return finger.ID == event.id; });
    if (m_fingers.size() > 1)
        return;
    m_fingers.clear(); // fingers are lifted one after another, and the last one would move the picture
    keepInReach();     // with two fingers it can be moved further
}

void PictureViewer::onDrag(const PointerEvent &event)
{
    const auto moved = std::ranges::find(m_fingers, event.id, &Finger::ID);
    if (moved == m_fingers.end())
        return;
    const auto centre = [this] {
        QPointF sum;
        for (const Finger &finger : std::as_const(m_fingers))
            sum += finger.Pos;
        return sum / double(m_fingers.size());
    };
    const auto spread = [this](QPointF centre) {
        double sum = 0;
        for (const Finger &finger : std::as_const(m_fingers))
            sum += std::hypot(finger.Pos.x() - centre.x(), finger.Pos.y() - centre.y());
        return sum;
    };
    // Fingers at x = 100 and 300 have the centre 200 and the spread 200. If the second moves to
    // 400, these become 250 and 300, so the ratio is 1.5. A single finger has no spread and only
    // moves the picture.
    const QPointF from = centre();
    const double before = spread(from);
    moved->Pos = event.position;
    const QPointF to = centre();
    const double now = spread(to);
    move(from, to, before > 0 && now > 0 ? now / before : 1);
}

// Moves the picture so that the part at `from` is at `to`, and scales it by `ratio`.
void PictureViewer::move(QPointF from, QPointF to, double ratio)
{
    const double before = double(m_TargetRT->localScale().x());
    const double scale = std::clamp(before * ratio, double(m_minScale), double(m_maxScale));
    const QPointF middle(node()->width() / 2, node()->height() / 2);
    // The clamped scale is used here, so that the picture doesn't drift when the zoom is at its
    // limit. With the middle at 400, a centred picture and both points at 500, doubling the scale
    // gives 100 + (0 + 400 - 500) * 2 = -100.
    m_TargetRT->setAnchoredPosition(to - middle +
                                    (m_TargetRT->anchoredPosition() + middle - from) * scale / before);
    m_TargetRT->setLocalScale({float(scale), float(scale), 1});
    if (m_fingers.size() == 1)
        keepInReach();
}

void PictureViewer::keepInReach()
{
    const double scale = double(m_TargetRT->localScale().x());
    const auto kept = [&](double place, double size, double room) {
        const double margin = dClamp * unit();
        const double over = (size * scale - room) / 2;
        // Neither branch is negative, as clamp needs. With a margin of 50 and a room of 800, a
        // picture of 1200 can move by 200 + 50 = 250 to each side, and one of 400 by 200 - 50 =
        // 150.
        const double limit = over < -margin ? -over - margin : over + margin;
        return std::clamp(place, -limit, limit);
    };
    const QPointF place = m_TargetRT->anchoredPosition();
    m_TargetRT->setAnchoredPosition({kept(place.x(), m_TargetRT->width(), node()->width()),
                                     kept(place.y(), m_TargetRT->height(), node()->height())});
}
