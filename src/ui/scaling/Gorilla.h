#pragma once

#include "ui/scaling/Base.h"

// Scales its canvas so that a unit has the size of a pixel on the reference phone.
class Gorilla : public Base {
    Q_OBJECT

public:
    void Redraw() override;
};
