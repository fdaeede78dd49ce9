/*
 * Adjusts the node's Hippo in portrait, and leaves it alone in any other orientation. Without
 * orientation support, creation makes the call itself.
 */
#include "widgets/FixSize_LeftPanel.h"

#include "scaling/Hippo.h"
#include "scaling/IOSDevices.h"
#include "tree/Node.h"

void FixSize_LeftPanel::onCreate()
{
    if (!IOSDevices::OrientationSupport)
        OnOrientationChanged();
}

void FixSize_LeftPanel::OnOrientationChanged()
{
    auto *Hi = node()->component<Hippo>();
    if (!Hi || IOSDevices::Orientation() != OrientationEnum::Portrait)
        return;
    Hi->PercentPerInch = 6;
    Hi->Set({.Bottom = 52, .FixScale = true});
}
