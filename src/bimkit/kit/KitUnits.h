#pragma once

#include "ui/scaling/Base.h"

namespace ui_corvane {

// Defines the unit of the kit's canvas: on every screen, 70 units are 44 points, which is the width of a
// finger. Used together with the canvas's scaler.
class KitUnits : public Base {
    Q_OBJECT

public:
    void Redraw() override;
    static constexpr double perPoint = 70.0 / 44;
    static int fontSize(int points); // scaled by the text size that the user has set
};

} // namespace ui_corvane
