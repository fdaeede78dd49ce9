#pragma once

#include "platform/time/Event.h"
#include "ui/scaling/OrientationEnum.h"

#include <QRectF>

// Properties of the screen, and the user's two scale settings.
class IOSDevices {
public:
    // Values between the members are valid, too.
    // clang-format off
    enum ScaleEnum {
        _100 = 100, _105 = 105, _110 = 110, _115 = 115, _120 = 120, _125 = 125, _130 = 130,
        _135 = 135, _140 = 140, _145 = 145, _150 = 150, _155 = 155, _160 = 160, _165 = 165,
        _170 = 170, _175 = 175, _180 = 180, _185 = 185, _190 = 190, _195 = 195, _200 = 200,
    };
    // clang-format on

    static inline Event<> OnOrientationChanged; // after every Redraw()

    static OrientationEnum Orientation(); // always landscape on a screen with little height
    static void SetOrientation(OrientationEnum orientation);
    static ScaleEnum PPIScale(); // scale of all sizes
    static void SetPPIScale(ScaleEnum scale);
    static ScaleEnum TextScale(); // additional scale of texts
    static void SetTextScale(ScaleEnum scale);

    static QRectF SafeArea(); // pixels, y up
    static float PPI();
    static float WidthPX();
    static float HeightPX();
    static float WidthInch();
    static float HeightInch();
    static float DiagonalInch();
    static float ScaleFactor(); // density relative to the reference phone
    static constexpr bool OrientationSupport = true;

    static void Redraw(); // applies all adapters on active nodes again
};
