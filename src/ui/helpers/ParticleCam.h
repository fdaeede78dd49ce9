#pragma once

#include "core/StaysAbove.h"
#include "platform/tree/Component.h"

#include <QPointF>

// A layer above the pages on which sparks fly from where somebody tapped to where the thing went, such as the
// toolbar.
class ParticleCam : public Component, public StaysAbove {
    Q_OBJECT

public:
    static ParticleCam *Load();

    void Add(QPointF Start, QPointF End); // pixels of the canvas, y up
};
