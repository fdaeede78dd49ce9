#pragma once

#include "core/StaysAbove.h"
#include "platform/tree/Component.h"

#include <QPointF>

// A layer above the pages for sparks that fly from a tapped point to a target, such as the toolbar.
class ParticleCam : public Component, public StaysAbove {
    Q_OBJECT

public:
    static ParticleCam *Load();

    void Add(QPointF Start, QPointF End); // pixels of the canvas, y up
};
