#include "viewerkit/UIShield.h"

#include "input/CanvasGroup.h"
#include "pickers/WelmarUtility.h"
#include "rect/Canvas.h"
#include "tree/Stage.h"
#include "viewerkit/UIUtility.h"

void UIShield::SetOn(bool on)
{
    if (!s_instance) {
        s_instance = UIUtility::Load<UIShield>();
        s_instance->node()->setParentNode(Stage::root());
        Welmar::Utility::SetToUpper(s_instance->node()->component<Canvas>());
    }
    s_on = on;
    s_instance->node()->component<CanvasGroup>()->setBlocksRaycasts(on);
}
