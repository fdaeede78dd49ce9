#pragma once

#include "ui/scaling/Base.h"

// Lays its node over the part of the screen that the device leaves to the app.
class SafeArea : public Base {
    Q_OBJECT

public:
    void Redraw() override;
};
