/*
 * Slides a sheet up over a page and down again. The page is hidden only once the sheet has
 * arrived, and shown again before the sheet leaves, so it is visible during both movements. The
 * count of open sheets is shared, and AllGone is raised when the last one is destroyed.
 */
#include "ui/widgets/pages/Sheet.h"

#include "platform/device/Keyboard.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Tweens.h"
#include "ui/helpers/CanvasHelper.h"
#include "ui/scaling/IOSDevices.h"

void Sheet::onCreate()
{
    ++s_open;
    listen(Keyboard::onChange(), [this](int) {
        // Keeps the room above the keyboard: 300 covered and a safe area from 34 give 266.
        if (m_room)
            m_room->setOffsetMin({0, std::max(0.0, Keyboard::covered() - IOSDevices::SafeArea().top())});
    });
}

void Sheet::onDestroy()
{
    // Brings the page back if the sheet is destroyed without fall; otherwise m_page is already
    // empty.
    uncover();
    if (--s_open == 0)
        AllGone.raise();
}

void Sheet::rise(CanvasGroup *page, std::function<void()> arrived)
{
    m_page = page;
    node()->setParentNode(Stage::root());
    // Ignore the second tap of a double tap while the sheet opens under the finger.
    node()->component<CanvasGroup>()->setInteractable(m_usableWhileRising);
    m_body->setAnchoredPosition({m_body->anchoredPosition().x(), -node()->height()});
    slide(0, QEasingCurve::OutCubic, [this, arrived = std::move(arrived)] {
        cover();
        node()->component<CanvasGroup>()->setInteractable(true);
        if (arrived)
            arrived();
    });
}

void Sheet::fall(std::function<void()> gone)
{
    if (gone)
        m_gone.add(std::move(gone));
    // Later calls only add their callback, which runs when the one slide ends.
    if (std::exchange(m_falling, true))
        return;
    uncover();
    node()->component<CanvasGroup>()->setInteractable(false);
    slide(-node()->height(), QEasingCurve::InCubic, [this] {
        m_gone.raise();
        node()->destroy();
    });
}

void Sheet::slide(double y, QEasingCurve::Type ease, std::function<void()> done)
{
    Tweens::move(m_body, {m_body->anchoredPosition().x(), y},
                 {.seconds = Duration, .ease = ease, .done = std::move(done)});
}

void Sheet::cover()
{
    if (!m_page)
        return;
    if (auto *helper = m_page->node()->component<CanvasHelper>())
        helper->remove(); // it would move the page above this sheet
    m_page->setAlpha(0);
    m_page->setBlocksRaycasts(false);
}

void Sheet::uncover()
{
    if (const auto page = std::exchange(m_page, {})) {
        page->setAlpha(1);
        page->setBlocksRaycasts(true);
    }
}
