#pragma once

#include "platform/tree/Component.h"

#include <QEasingCurve>

// Rotates its node continuously.
class RotateLoopHelper : public Component {
    Q_OBJECT
    Q_PROPERTY(bool clockwise MEMBER clockwise)
    Q_PROPERTY(double duration MEMBER Duration)
    Q_PROPERTY(double angle MEMBER Angle)
    Q_PROPERTY(QEasingCurve::Type ease MEMBER ease)

public:
    bool clockwise = true;
    double Duration = 1; // seconds a turn
    double Angle = 360;  // degrees a turn
    QEasingCurve::Type ease = QEasingCurve::Linear;
    int D = 0; // the direction, set when the rotation starts

protected:
    void onStart() override;
    void onEnable() override;
    void onDisable() override;

private:
    void turn();
};
