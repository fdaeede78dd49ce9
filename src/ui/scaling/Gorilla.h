#pragma once

#include "ui/scaling/Base.h"

// Makes a unit of its canvas as large as a pixel of the reference phone.
class Gorilla : public Base {
    Q_OBJECT

public:
    void Redraw() override;
};
