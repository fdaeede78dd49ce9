/*
 * Watches the canvas and calls the receivers below the scene roots when its aspect ratio has moved
 * by more than 0.01. onRectChange() starts one delayed check() at a time, and none before
 * onStart() has set ScreenScale.
 */
#include "shell/home/ScreenResolutionManager.h"

#include "platform/time/Task.h"
#include "platform/tree/Scenes.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/scaling/ScreenResolutionReceiver.h"

void ScreenResolutionManager::onCreate()
{
    if (!Instance)
        Instance = this;
}

QPointF ScreenResolutionManager::SizeConv() const
{
    return {CanvasW() / double(IOSDevices::WidthPX()), CanvasH() / double(IOSDevices::HeightPX())};
}

void ScreenResolutionManager::onRectChange()
{
    if (ScreenScale > 0 && !std::exchange(m_checking, true))
        start(check());
}

Task ScreenResolutionManager::check()
{
    constexpr double tolerance = 0.01;
    co_await seconds(UpdateTime);
    // Cleared before the canvas is measured, so that a later change can start another check.
    m_checking = false;
    const double scale = CanvasW() / CanvasH();
    if (std::abs(scale - ScreenScale) <= tolerance)
        co_return;
    ScreenScale = scale;
    co_await endOfFrame();
    for (const Node *root : Scenes::roots()) {
        for (ScreenResolutionReceiver *receiver : root->componentsBelow<ScreenResolutionReceiver>())
            receiver->FixScreenResolutionChange();
    }
}
