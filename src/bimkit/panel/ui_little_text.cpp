/*
 * Places a text tab at either side of a panel, upright or turned by 90 degrees. The style isn't
 * stored: SetStyle writes it into the anchors and pivot, and Style and outward read it back from
 * there. SetStyle must therefore come before SetOriginPosition and the fades, which use outward
 * for the sign of x.
 */
#include "bimkit/panel/ui_little_text.h"

#include "platform/input/Button.h"
#include "platform/rect/ContentSizeFitter.h"
#include "platform/tree/Tweens.h"

using namespace ui_corvane;

static constexpr double shown = 5, hidden = -50; // outwards from the panel's edge
static constexpr double thickness = 28;

ui_fix_text *ui_little_text::label() const { return node()->component<ui_fix_text>(); }

void ui_little_text::onCreate()
{
    ImgRT->component<Button>()->onClick.add([this] { OnClick.raise(); });
}

ui_little_text::STYLE ui_little_text::Style() const
{
    const bool right = node()->anchorMin().x() == 1;
    // Only the turned styles have pivot y 0; the upright ones have 0.5.
    if (node()->pivot().y() == 0)
        return right ? STYLE::英文靠右 : STYLE::英文靠左;
    return right ? STYLE::中文靠右 : STYLE::中文靠左;
}

void ui_little_text::SetStyle(STYLE style)
{
    const bool right = style == STYLE::中文靠右 || style == STYLE::英文靠右;
    const bool turned = style == STYLE::英文靠左 || style == STYLE::英文靠右;
    auto *fitter = node()->component<ContentSizeFitter>();
    // The side along the text follows its length, and the other is fixed at thickness.
    fitter->setFitWidth(turned);
    fitter->setFitHeight(!turned);
    const QPointF edge(right ? 1 : 0, 0.5);
    const QPointF size = node()->sizeDelta();
    node()->setRectangle(edge, edge, turned ? QPointF(0.5, 0) : QPointF(right ? 0 : 1, 0.5),
                         {right ? shown : -shown, 0},
                         turned ? QPointF(size.x(), thickness) : QPointF(thickness, size.y()));
    node()->setAngle(turned ? (right ? -90 : 90) : 0);
    const QPointF margin = turned ? QPointF(20, 10) : QPointF(10, 20);
    // The plate exceeds the label by the margin on both sides: turned, (20, 10) * 2 makes it 40
    // wider and 20 higher.
    ImgRT->setRectangle({0, 0}, {1, 1}, {0.5, 0.5}, {}, margin * 2);
}

double ui_little_text::outward() const { return node()->anchorMin().x() == 1 ? 1 : -1; }

void ui_little_text::SetOriginPosition(ORIGIN_POSITION position)
{
    I_ui_origin_position::SetOriginPosition(position);
    const bool show = position == ORIGIN_POSITION::顯示;
    // At the right edge x is 5 or -50, at the left -5 or 50.
    node()->setAnchoredPosition({outward() * (show ? shown : hidden), 0});
    SetIsVisible(show);
}

void ui_little_text::FadeIn(const std::function<void()> &OnComplete)
{
    Fade = FADE::FadeIn;
    SetIsVisible(true);
    SetInteractable(false);
    Tweens::move(node(), {outward() * shown, 0},
                 {.seconds = 0.2, .ease = QEasingCurve::OutCubic, .done = [this, OnComplete] {
                      Fade = FADE::FadeInDone;
                      if (OnComplete)
                          OnComplete();
                      SetInteractable(true);
                  }});
}

void ui_little_text::FadeOut()
{
    // Otherwise a running FadeIn would go on, and its callback would enable interaction again.
    Tweens::kill(node(), "position");
    node()->setAnchoredPosition({outward() * hidden, 0});
    SetInteractable(false);
    SetIsVisible(false);
}
