#pragma once

#include "platform/time/Event.h"

#include <QRectF>
#include <QSize>

// The device's screen: its size in pixels, density, safe area (y up) and orientation.
class Screen {
public:
    static bool describe(const QString &text); // "1125x2436@458"; false if the text is invalid

    static bool isPlasmaMobile();
    static bool isHandheld(); // whether this is the session of a phone or tablet, where apps fill the screen
    // The app fills a real screen with this room for it. Its user decides how many pixels a point has.
    static void fill(QSize room, double point);
    // Whether the app is shown in landscape on a real screen that is held upright.
    static bool isTurned();

    static QSize size();
    static double dpi();
    static double point(); // pixels per point
    static QRectF safeArea();
    static bool landscape();
    static void setLandscape(bool wanted);
    static Event<> &onChange();
};
