/*
 * Adjusts the node's Hippo once, at creation, on devices without orientation support. Without a
 * Hippo or outside portrait, nothing changes.
 */
#include "planned/ui/FixSize_LeftPanel.h"

#include "platform/tree/Node.h"
#include "ui/scaling/Hippo.h"
#include "ui/scaling/IOSDevices.h"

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
