#pragma once

#include "ui/scaling/Base.h"

#include <QVector3D>

// Sets the scale of its node in points.
class Snake : public Base {
    Q_OBJECT
    Q_PROPERTY(QVector3D scale MEMBER Scale)

public:
    QVector3D Scale = {1, 1, 1};
    void Redraw() override;
};
