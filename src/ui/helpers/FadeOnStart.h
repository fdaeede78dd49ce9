/*
 * Holds the settings of a fade, which are read once in onCreate(), so later changes don't affect
 * it.
 */
#pragma once

#include "platform/tree/Component.h"

#include <QEasingCurve>

// Fades in its node when it is created.
class FadeOnStart : public Component {
    Q_OBJECT
    Q_PROPERTY(double duration MEMBER Duration)
    Q_PROPERTY(double from MEMBER From)
    Q_PROPERTY(double to MEMBER To)
    Q_PROPERTY(double delay MEMBER Delay)
    Q_PROPERTY(QEasingCurve::Type ease MEMBER Ease)

public:
    // In seconds, like Delay.
    double Duration = 0.1;
    // From and To are alpha values of the node's CanvasGroup.
    double From = 0;
    double To = 1;
    double Delay = 0;
    QEasingCurve::Type Ease = QEasingCurve::OutCubic;

protected:
    void onCreate() override;
};
