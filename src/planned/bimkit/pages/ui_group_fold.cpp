#include "planned/bimkit/pages/ui_group_fold.h"

#include "platform/input/Button.h"
#include "platform/rect/VerticalLayoutGroup.h"
#include "platform/tree/Tweens.h"

using namespace ui_corvane;

void ui_group_fold::onCreate()
{
    MinButton->component<Button>()->onClick.add([this] { SetIsOpen(!m_isOpen); });
}

void ui_group_fold::SetIsOpen(bool open)
{
    m_isOpen = open;
    ViewPortTransform->setActive(open);
    if (open) {
        Tweens::turn(ArrowRT, 0, {.seconds = 0.1});
        if (!ViewPortTransform->children().isEmpty())
            VLG()->setPaddingBottom(roomBelow);
    } else {
        Tweens::kill(ArrowRT, "angle");
        ArrowRT->setAngle(90);
        VLG()->setPaddingBottom(0);
    }
}
