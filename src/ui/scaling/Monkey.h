#pragma once

#include "ui/scaling/Base.h"

// Leaves the units of its canvas as pixels and tells its scalers the density.
class Monkey : public Base {
    Q_OBJECT

public:
    void Redraw() override;

protected:
    void onStart() override { Redraw(); }
};
