#pragma once

#include "platform/time/Event.h"
#include "ui/scaling/OrientationEnum.h"

#include <QRectF>

// The screen as it is, and the two percentages by which the user enlarges what is on it.
class IOSDevices {
public:
    // A number between the members counts as that percentage.
    // clang-format off
    enum ScaleEnum {
        _100 = 100, _105 = 105, _110 = 110, _115 = 115, _120 = 120, _125 = 125, _130 = 130,
        _135 = 135, _140 = 140, _145 = 145, _150 = 150, _155 = 155, _160 = 160, _165 = 165,
        _170 = 170, _175 = 175, _180 = 180, _185 = 185, _190 = 190, _195 = 195, _200 = 200,
    };
    // clang-format on

    static inline Event<> OnOrientationChanged; // after every Redraw()

    static OrientationEnum Orientation(); // a low screen is always on its side
    static void SetOrientation(OrientationEnum orientation);
    static ScaleEnum PPIScale(); // of every size
    static void SetPPIScale(ScaleEnum scale);
    static ScaleEnum TextScale(); // of texts, on top of that
    static void SetTextScale(ScaleEnum scale);

    static QRectF SafeArea(); // pixels, y up
    static float PPI();
    static float WidthPX();
    static float HeightPX();
    static float WidthInch();
    static float HeightInch();
    static float DiagonalInch();
    static float ScaleFactor(); // density against the reference phone's
    static constexpr bool OrientationSupport = true;

    static void Redraw(); // every size anew, on all active nodes
};
