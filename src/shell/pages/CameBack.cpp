/*
 * Runs the action of a list when the user can see the list again or its data may have changed. The
 * events and onEnable() lead to act(), some of them after a delay, and act() decides whether to
 * run the action, wait for a sheet or replace the page.
 */
#include "shell/pages/CameBack.h"

#include "platform/device/Device.h"
#include "platform/time/Guard.h"
#include "shell/pages/RegionTable.h"
#include "storage/database/Database.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/widgets/UILoadingPanel.h"
#include "ui/widgets/pages/Sheet.h"

void CameBack::tell(Node *list, std::function<void()> act)
{
    auto *listener = list->add<CameBack>();
    listener->m_header = PageBase::Target().StatusGroup;
    // This depth identifies the list's view. While a sub-view is open, the depth differs and act()
    // does nothing.
    listener->m_depth = listener->m_header->Depth();
    listener->m_act = std::move(act);
}

void CameBack::onCreate()
{
    listen(Device::onPause(), [this](bool paused) {
        if (!paused)
            act();
    });
    listen(PageBase::WentBack, [this] {
        // Going back twice quickly restarts the wait, so the action runs once, after the last
        // slide.
        m_slide.stop();
        m_slide = start(afterSlide());
    });
    listen(Sheet::AllGone, [this] {
        if (std::exchange(m_waitsForSheet, false))
            start(afterSheet());
    });
    listen(IOSDevices::OnOrientationChanged, [this] { act(); });
    listen(Database::Synchronised, [this] {
        if (UILoadingPanel::ShownAbove() == 0) // else all pages are built anew
            act();
    });
}

Task CameBack::afterSlide()
{
    co_await seconds(UIMoveable::MoveDuration);
    act();
}

Task CameBack::afterSheet()
{
    co_await nextFrame(); // the whole scene may have been closed with the sheet
    act();
}

Task CameBack::replacePage()
{
    co_await nextFrame(); // the caller may still use the page
    RegionTable::SelectTab(PageBase::OnRegion);
}

void CameBack::act()
{
    // m_act is tested first, because m_header is still null if onEnable() runs before tell() has
    // filled the fields.
    if (!m_act || !running() || m_header->Depth() != m_depth)
        return;
    m_waitsForSheet = Sheet::IsAnyOpen();
    if (m_waitsForSheet)
        return;
    if (RegionTable::IsDue(PageBase::OnRegion))
        start(replacePage());
    else
        guarded("A list", m_act);
}
