#include "planned/ui/bars/UIControllBar.h"

#include "planned/ui/bars/UISearchGroup.h"
#include "planned/ui/bars/UISegmentedControl.h"
#include "platform/input/CanvasGroup.h"
#include "platform/tree/Tweens.h"

void UIControllBar::AddChild(UIGroupBTN *Group, RowEnum Row) { _AddChild(Group->node(), Row); }
void UIControllBar::AddChild(UISearchGroup *Group, RowEnum Row) { _AddChild(Group->node(), Row); }
void UIControllBar::AddChild(UISegmentedControl *Group, RowEnum Row) { _AddChild(Group->node(), Row); }

void UIControllBar::_AddChild(Node *group, RowEnum row)
{
    if (Row == 2 && row == RowEnum::Row0)
        group->setAnchorMin({0, 0.5});
    else if (Row == 2)
        group->setAnchorMax({1, 0.5});
    group->setParentNode(node());
}

void UIControllBar::SetFade(FadeEnum fade)
{
    if (std::exchange(m_fade, fade) == fade)
        return;
    auto *group = node()->component<CanvasGroup>();
    const bool in = fade == FadeEnum::FadeIn;
    group->setBlocksRaycasts(false);
    group->setAlpha(1);
    Tweens::move(node(), {node()->anchoredPosition().x(), in ? 0 : node()->height()},
                 {.seconds = 0.15, .ease = QEasingCurve::OutCubic, .done = [group, in] {
                      group->setBlocksRaycasts(in);
                      group->setAlpha(in);
                  }});
}
