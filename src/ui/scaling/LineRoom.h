#pragma once

#include "ui/scaling/PointAdapter.h"

// The height in points of a text with one line, including the space above and below. In a text with several
// lines, the first one keeps its position, so that it is aligned with a field beside it.
class LineRoom : public PointAdapter {
    Q_OBJECT
    Q_PROPERTY(float height MEMBER Height)

public:
    float Height = 0;

    void Redraw() override;
};
