#pragma once

#include "platform/tree/Component.h"

#include <QPointF>

// An animation of sparks, which are the child nodes and fly to a target.
class ParticleAttractorLinear : public Component {
    Q_OBJECT

public:
    static constexpr double Lifetime = 1; // seconds

    static ParticleAttractorLinear *Load(QPointF Start, QPointF End);

    double speed = 5; // relative to the remaining distance, per second

protected:
    void onStart() override;
    void onFrame() override;

private:
    QPointF target;
};
