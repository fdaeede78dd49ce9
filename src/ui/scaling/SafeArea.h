#pragma once

#include "ui/scaling/Base.h"

// Resizes its node to the safe area of the screen.
class SafeArea : public Base {
    Q_OBJECT

public:
    void Redraw() override;
};
