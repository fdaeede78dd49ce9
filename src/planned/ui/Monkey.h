#pragma once

#include "ui/scaling/Base.h"

// Keeps pixels as units of its canvas, and sets the density for its scalers.
class Monkey : public Base {
    Q_OBJECT

public:
    void Redraw() override;

protected:
    void onStart() override { Redraw(); }
};
