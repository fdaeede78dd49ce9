#pragma once

#include "platform/tree/Component.h"

#include <QPointF>

// A burst of sparks, its child nodes, that are pulled to a target and go out there.
class ParticleAttractorLinear : public Component {
    Q_OBJECT

public:
    static constexpr double Lifetime = 1; // seconds

    static ParticleAttractorLinear *Load(QPointF Start, QPointF End);

    double speed = 5; // the part of the way that is left, a second

protected:
    void onStart() override;
    void onFrame() override;

private:
    QPointF target;
};
