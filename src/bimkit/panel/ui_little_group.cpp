/*
 * Holds buttons beside a panel and slides them in and out sideways. AddButton refuses an id that
 * LibID already has, otherwise it inserts the button and calls FadeIn. Both fades set Fade, raise
 * a start event, turn touches off and move the node, and their done callbacks set the final state
 * and raise the completion event.
 */
#include "bimkit/panel/ui_little_group.h"

#include "bimkit/kit/ui_insert_point.h"
#include "bimkit/panel/ui_little_button.h"
#include "core/tools/Debug2.h"
#include "platform/tree/Tweens.h"

using namespace ui_corvane;

void ui_little_group::RemoveAllListeners()
{
    for (Event<> *event : {&OnStart_FadeIn, &OnComplete_FadeIn, &OnStart_FadeOut, &OnComplete_FadeOut})
        event->clear();
}

QString ui_little_group::對齊() const
{
    // The pivot (1, 1) means "左" and (0, 1) means "右"; other pivots give an empty string.
    return node()->pivot() == QPointF(1, 1) ? "左" : node()->pivot() == QPointF(0, 1) ? "右" : "";
}

double ui_little_group::hiddenPlace() const { return 對齊() == "左" ? node()->width() : -node()->width(); }

bool ui_little_group::AddButton(ui_little_button *btn)
{
    // A rejected button is destroyed here, so the caller must not use btn after false is returned.
    if (LibID.contains(btn->ui_id)) {
        Debug2::LogWarning("插入按鈕失敗: ui_id(" + btn->ui_id + ")重複");
        btn->DestroySelf(false);
        return false;
    }
    ui_insert_point::Insert(btn, node());
    btn->node()->setObjectName("ui_little_button");
    // Comes after Insert, because FadeIn only sets alpha to 0 while there are no children.
    FadeIn();
    return true;
}

bool ui_little_group::DestroyButton(const QString &ui_id)
{
    ui_bim *button = Find(ui_id);
    if (!button) {
        Debug2::LogWarning("ui_id(" + ui_id + ") 不存在!");
        return false;
    }
    button->DestroySelf(true);
    return true;
}

void ui_little_group::DestroyAllContentChild() { _DestroyAllContentChild(node()); }

void ui_little_group::SetOriginPosition(ORIGIN_POSITION position)
{
    I_ui_origin_position::SetOriginPosition(position);
    const bool show = position == ORIGIN_POSITION::顯示;
    if (show || !對齊().isEmpty())
        node()->setAnchoredPosition({show ? 0 : hiddenPlace(), node()->anchoredPosition().y()});
}

void ui_little_group::FadeIn(const std::function<void()> &OnComplete)
{
    // Neither the events nor OnComplete run in this case, and Fade keeps its value.
    if (node()->children().isEmpty())
        return CG()->setAlpha(0);
    Fade = FADE::FadeIn;
    OnStart_FadeIn.raise();
    CG()->setAlpha(1);
    catchTouches(false);
    Tweens::move(node(), {0, node()->anchoredPosition().y()},
                 {.seconds = time, .ease = QEasingCurve::OutQuint, .done = [this, OnComplete] {
                      Fade = FADE::FadeInDone;
                      catchTouches();
                      if (OnComplete)
                          OnComplete();
                      OnComplete_FadeIn.raise();
                  }});
}

void ui_little_group::FadeOut()
{
    Fade = FADE::FadeOut;
    OnStart_FadeOut.raise();
    catchTouches(false);
    Tweens::move(node(), {hiddenPlace(), node()->anchoredPosition().y()},
                 {.seconds = time, .ease = QEasingCurve::OutQuint, .done = [this] {
                      Fade = FADE::FadeOutDone;
                      // Only now, so that the buttons stay visible while they slide.
                      CG()->setAlpha(0);
                      OnComplete_FadeOut.raise();
                  }});
}
