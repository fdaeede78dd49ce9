/*
 * Drives three buttons of which one is marked by an arrow. A tap selects the mode and then tells
 * the listeners of that button, while the arrow swings beside it for as long as the widget is
 * enabled. After sliding out, the widget is deactivated and destroyed.
 */
#include "planned/bimkit/rows/ui_select_type.h"

#include "platform/graphics/Picture.h"
#include "platform/input/Button.h"
#include "platform/time/Clock.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Node.h"
#include "platform/tree/Tweens.h"

#include <cmath>

using namespace ui_corvane;

static const QString beckoning = "beckoning";

void ui_select_type::onCreate()
{
    for (const SELECT mode : {SELECT::Xray, SELECT::EyeOn, SELECT::EyeOff}) {
        button(mode)->component<Button>()->onClick.add([this, mode] {
            SetSelect(mode);
            const auto &told = mode == SELECT::Xray    ? OnClick_XrayBTN
                               : mode == SELECT::EyeOn ? OnClick_EyeOnBTN
                                                       : OnClick_EyeOffBTN;
            // Raised after SetSelect, so Select() already returns the tapped mode.
            told.raise(this);
        });
    }
    // Puts the arrow at the initial mode, or at one set before creation.
    SetSelect(m_select);
}

// The position depends only on the time, so that the arrows of all selectors move in sync.
void ui_select_type::onEnable()
{
    Tweens::run(node(), beckoning, {.seconds = 1, .loops = -1}, [this](double) {
        static const QEasingCurve ease(QEasingCurve::OutBack);
        // The fraction of the current second, eased: the arrow starts at -30 and ends at -45,
        // going a little past it on the way because of OutBack.
        const double way = ease.valueForProgress(std::fmod(Clock::time(), 1));
        ArrowRT->setAnchoredPosition({-30 - 15 * way, ArrowRT->anchoredPosition().y()});
    });
}

void ui_select_type::onDisable() { Tweens::kill(node(), beckoning); }

Node *ui_select_type::button(SELECT mode) const
{
    return mode == SELECT::Xray ? XrayBTN : mode == SELECT::EyeOn ? EyeOnBTN : EyeOffBTN;
}

void ui_select_type::SetSelect(SELECT mode)
{
    m_select = mode;
    // The arrow becomes a child of the chosen button, so the same offset fits all three.
    ArrowRT->setParentNode(button(mode));
    ArrowRT->setAnchoredPosition({-30, 0});
}

void ui_select_type::SetSprite(SELECT mode, const Sprite &sprite)
{
    // The picture sits on the button's first child, which must exist.
    if (sprite)
        Graphics::picture(button(mode)->children().constFirst())->setSprite(sprite);
}

void ui_select_type::gone()
{
    node()->setActive(false);
    DestroySelf(true);
}

// Adapts events without arguments to listeners that expect the selector.
void ui_select_type::listen(Event<> I_ui_anim_direction::*event, const Listener &action)
{
    (this->*event).add([this, action] { action(this); });
}

void ui_select_type::RemoveAllListeners()
{
    RemoveFadeListeners();
    for (auto *event : {&OnClick_XrayBTN, &OnClick_EyeOnBTN, &OnClick_EyeOffBTN})
        event->clear();
}
