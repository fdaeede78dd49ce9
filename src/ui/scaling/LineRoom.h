#pragma once

#include "ui/scaling/PointAdapter.h"

// The height of one line of its node's text with what is free above and below, in points. More lines stand
// closer: the first one keeps its place beside a field.
class LineRoom : public PointAdapter {
    Q_OBJECT
    Q_PROPERTY(float height MEMBER Height)

public:
    float Height = 0;

    void Redraw() override;
};
