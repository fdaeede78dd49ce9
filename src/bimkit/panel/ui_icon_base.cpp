/*
 * Passes button clicks on as OnClick_BTN and has the bottom bar place its icons again when this
 * one is shown or hidden, at once in SetIsVisible and timed to the fade in SetIconEnabled.
 */
#include "bimkit/panel/ui_icon_base.h"

#include "bimkit/panel/ui_panel_bottom.h"
#include "platform/input/Button.h"
#include "platform/input/CanvasGroup.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Tweens.h"

using namespace ui_corvane;

void ui_icon_base::onCreate()
{
    node()->component<Button>()->onClick.add([this] { OnClick_BTN.raise(); });
}

void ui_icon_base::requeue() const
{
    const Node *bar = node()->parentNode();
    if (auto *bottom = bar ? bar->component<ui_panel_bottom>() : nullptr)
        bottom->Requeue();
}

void ui_icon_base::SetIsVisible(bool visible)
{
    if (visible == isVisible())
        return;
    ui_bim::SetIsVisible(visible);
    requeue();
}

void ui_icon_base::SetIconEnabled(bool enable)
{
    if (std::exchange(m_enabled, enable) == enable)
        return;
    auto *group = myCanvasGroup();
    const double before = group->alpha();
    // The override above would requeue at once, before a fade-out has ended, hence the base
    // version.
    ui_bim::SetIsVisible(enable); // the bar places its icons by this state
    group->setAlpha(before);
    group->setInteractable(enable);
    // Room is made before a fade-in; on a fade-out the gap closes only in the done callback.
    if (enable)
        requeue();
    group->fade(enable, {.seconds = 1, .done = [this, enable] {
                             if (!enable)
                                 requeue();
                         }});
}

void ui_icon_base::Blink()
{
    const Node *icon = node()->children().constFirst();
    // The tint runs from 255 at way 0 to 178 at way 1, as 255 - 76.5 is cut to an integer.
    Tweens::run(node(), "blink", {.seconds = 0.2, .loops = 2, .yoyo = true}, [icon](double way) {
        const int light = int(255 - way * 0.3 * 255);
        Graphics::setColor(icon, QColor(light, light, light));
    });
}
