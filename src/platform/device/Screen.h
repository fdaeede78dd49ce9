#pragma once

#include "platform/time/Event.h"

#include <QRectF>
#include <QSize>

// The device's screen: its size in pixels, density, safe area (y up) and orientation.
class Screen {
public:
    static bool describe(const QString &text); // "1125x2436@458"; false if the text is invalid
    static QSize size();
    static double dpi();
    static double point(); // pixels per point
    static QRectF safeArea();
    static bool landscape();
    static void setLandscape(bool landscape);
    static Event<> &onChange();
};
