/*
 * Answers questions about the screen from Screen and holds the two scales the user can set.
 * Changing the size scale or the orientation leads to Redraw(), which has the adapters compute
 * their pixels again and then raises the event. The text scale takes a shorter way, to text
 * adapters alone and without the event.
 */
#include "ui/scaling/IOSDevices.h"

#include "platform/device/Screen.h"
#include "platform/tree/Living.h"
#include "ui/scaling/Base.h"
#include "ui/scaling/Setting.h"

static IOSDevices::ScaleEnum ppiScale = IOSDevices::_100;
static IOSDevices::ScaleEnum textScale = IOSDevices::_100;

OrientationEnum IOSDevices::Orientation()
{
    // Both landscape directions are reported as LandscapeLeft.
    return Screen::landscape() ? OrientationEnum::LandscapeLeft : OrientationEnum::Portrait;
}

void IOSDevices::SetOrientation(OrientationEnum value)
{
    const OrientationEnum before = Orientation();
    const QSize size = Screen::size();
    Screen::setLandscape(value != OrientationEnum::Portrait);
    // The orientation is read again because Screen may not have followed the request; then there
    // is nothing to redraw.
    if (Orientation() != before && Screen::size() == size) // a changed size has already redrawn everything
        Redraw();
}

IOSDevices::ScaleEnum IOSDevices::PPIScale() { return ppiScale; }

void IOSDevices::SetPPIScale(ScaleEnum scale)
{
    // The new scale is stored before Redraw(), as the adapters read it through PPIScale() while
    // they convert.
    if (std::exchange(ppiScale, scale) != scale)
        Redraw();
}

IOSDevices::ScaleEnum IOSDevices::TextScale() { return textScale; }

void IOSDevices::SetTextScale(ScaleEnum scale)
{
    textScale = scale;
    for (const auto &adapter : Living::all<Base>()) {
        // Other adapters don't depend on the text scale, so their nodes needn't be laid out again.
        if (adapter && adapter->IsText())
            adapter->Redraw();
    }
}

QRectF IOSDevices::SafeArea() { return Screen::safeArea(); }
float IOSDevices::PPI() { return float(Screen::dpi()); }
float IOSDevices::WidthPX() { return float(Screen::size().width()); }
float IOSDevices::HeightPX() { return float(Screen::size().height()); }
float IOSDevices::WidthInch() { return WidthPX() / PPI(); }
float IOSDevices::HeightInch() { return HeightPX() / PPI(); }
float IOSDevices::DiagonalInch() { return std::hypot(WidthInch(), HeightInch()); }
float IOSDevices::ScaleFactor() { return PPI() / Setting::PPI; }

void IOSDevices::Redraw()
{
    for (const auto &adapter : Living::active<Base>()) {
        if (adapter)
            adapter->Redraw();
    }
    // Raised last, so that listeners find the sizes already converted.
    OnOrientationChanged.raise();
}
