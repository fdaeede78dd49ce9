/*
 * Slides a strip by animating the left padding of its grid, which is minus Index times the cell
 * width. CurPos counts the open sub-views, and Index names the cell to show. Touches are blocked
 * during a slide, and a slide back also holds the shared backmotionlock until it ends or is
 * stopped.
 */
#include "ui/widgets/pages/UIMoveable.h"

#include "platform/tree/Tweens.h"
#include "ui/helpers/WelmarUtility.h"
#include "ui/scaling/IOSDevices.h"

static const QString slide = "slide";

void UIMoveable::MoveNext(const std::function<void()> &OnComplete)
{
    // An earlier slide has to end before CurPos changes, because the callback of MoveBack reads
    // CurPos to choose the cells to destroy.
    Tweens::complete(node(), slide);
    MoveTo(++CurPos, OnComplete);
}

void UIMoveable::MoveBack(const std::function<void()> &OnComplete)
{
    Tweens::complete(node(), slide);
    ++backmotionlock;
    m_slidesBack = true;
    MoveTo(--CurPos, [this, OnComplete] {
        m_slidesBack = false;
        --backmotionlock;
        // With CurPos back at 1, cells 0 and 1 stay and those from 2 on go.
        for (Node *closed : node()->children().mid(CurPos + 1)) // if they still exist
            closed->destroyNow();
        if (OnComplete)
            OnComplete();
    });
}

void UIMoveable::MoveTo(int index, std::function<void()> OnComplete)
{
    Index = index;
    CG()->setBlocksRaycasts(false);
    const int from = GLG()->paddingLeft();
    const auto done = [this, OnComplete = std::move(OnComplete)] {
        CG()->setBlocksRaycasts(IsVisible());
        if (OnComplete)
            OnComplete();
    };
    // Reads offset() at each step, so a cell width that changes during the slide still leads to
    // the right end. From 0 to cell 1 with a width of 1000, the padding is -500 halfway.
    Tweens::run(node(), slide, {.seconds = MoveDuration, .done = done},
                [this, from](double way) { GLG()->setPaddingLeft(int(from + (offset() - from) * way)); });
}

void UIMoveable::MoveToOrigin()
{
    Index = 0;
    showIndex();
}

void UIMoveable::showIndex() { GLG()->setPaddingLeft(offset()); }

void UIMoveable::Clear()
{
    stopSlide();
    Welmar::Utility::DestroyImmediateAllChild(node());
    CurPos = 0;
    MoveToOrigin();
}

void UIMoveable::onCreate()
{
    listen(IOSDevices::OnOrientationChanged, [this] { FixSize(); });
}

void UIMoveable::onDestroy()
{
    stopSlide();
    UIBase::onDestroy();
}

void UIMoveable::stopSlide()
{
    // Gives back here what the callbacks of a slide would: touches and, after a slide back, the
    // lock. The exchange keeps a second call from lowering the lock again.
    Tweens::kill(node(), slide);
    CG()->setBlocksRaycasts(IsVisible());
    if (std::exchange(m_slidesBack, false))
        --backmotionlock;
}
