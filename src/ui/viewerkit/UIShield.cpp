/*
 * Records whether touches are blocked and applies that to one shield, which is loaded only when
 * first switched on.
 */
#include "ui/viewerkit/UIShield.h"

#include "platform/input/CanvasGroup.h"
#include "platform/rect/Canvas.h"
#include "platform/tree/Stage.h"
#include "ui/helpers/WelmarUtility.h"
#include "ui/notifications/UIUtility.h"

void UIShield::SetOn(bool on)
{
    s_on = on;
    if (!s_instance && !on)
        return;
    // Also true after a scene took the former shield with it.
    if (!s_instance) {
        s_instance = UIUtility::Load<UIShield>();
        s_instance->node()->setParentNode(Stage::root());
        Welmar::Utility::SetToUpper(s_instance->node()->component<Canvas>());
    }
    s_instance->node()->component<CanvasGroup>()->setBlocksRaycasts(on);
}
