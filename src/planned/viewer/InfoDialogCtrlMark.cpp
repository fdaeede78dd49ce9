/*
 * Fills a speech bubble and, in Place(), fits its opacity and scale to the camera.
 */
#include "planned/viewer/InfoDialogCtrlMark.h"

#include "platform/input/CanvasGroup.h"
#include "platform/tree/Graphics.h"
#include "ui/scaling/Hippo.h"

void InfoDialogCtrlMark::SetMainColor(const QColor &color)
{
    for (Node *part : {m_bubble, m_pointer})
        Graphics::setColor(part, color);
    Graphics::setColor(m_text, Qt::white);
}

void InfoDialogCtrlMark::SetContent(const QString &Text) { Graphics::setText(m_text, Text); }
QString InfoDialogCtrlMark::GetContent() const { return Graphics::text(m_text); }

void InfoDialogCtrlMark::SetTextMaxW(int TextMaxW)
{
    constexpr float paddings = 24;
    // For example, 500 gives 500 / 3 + 24, about 190.7.
    m_room->component<Hippo>()->Set({.Width = float(TextMaxW) / 3 + paddings});
}

void InfoDialogCtrlMark::Place(const ViewCamera &camera, float LoadDistance)
{
    const auto depth = follow(camera, LoadDistance);
    if (!depth)
        return;
    // The arc tangent stays finite even at a depth of 0. At a depth of 5, nearness is about 0.59,
    // so the opacity is about 0.3, and a field of view of 58 makes the scale 0.59.
    const double nearness = 3 * std::atan2(1.0, double(*depth));
    node()->component<CanvasGroup>()->setAlpha(Do3DScale ? std::clamp(nearness / 2, 0.0, 1.0) : 1);
    const auto size =
        float(Do3DScale ? 58 / double(camera.fieldOfView) * nearness : 10 / double(camera.orthographicSize));
    node()->setLocalScale({size, size, 1});
}
