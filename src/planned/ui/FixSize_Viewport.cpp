/*
 * Adjusts the node's Hippo at creation on devices without orientation support, in portrait only.
 * PercentPerInch is 3 during Set and 6 afterwards.
 */
#include "planned/ui/FixSize_Viewport.h"

#include "platform/tree/Node.h"
#include "ui/scaling/Hippo.h"
#include "ui/scaling/IOSDevices.h"

void FixSize_Viewport::onCreate()
{
    if (!IOSDevices::OrientationSupport)
        OnOrientationChanged();
}

void FixSize_Viewport::OnOrientationChanged()
{
    auto *Hi = node()->component<Hippo>();
    if (!Hi || IOSDevices::Orientation() != OrientationEnum::Portrait)
        return;
    Hi->PercentPerInch = 3;
    Hi->Set({.Left = 0, .Right = 0, .Top = 0, .Bottom = 52, .FixScale = true});
    Hi->PercentPerInch = 6;
}
