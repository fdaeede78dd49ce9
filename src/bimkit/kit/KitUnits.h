#pragma once

#include "ui/scaling/Base.h"

namespace ui_corvane {

// The kit's widgets count in units of their canvas: 70 are a finger, 44 points, on every screen. This
// component stands beside the canvas's scaler.
class KitUnits : public Base {
    Q_OBJECT

public:
    void Redraw() override;
    static constexpr double perPoint = 70.0 / 44;
    static int fontSize(int points); // as large as the user wants texts
};

} // namespace ui_corvane
