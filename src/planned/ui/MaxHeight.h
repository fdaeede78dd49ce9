#pragma once

#include "platform/tree/Component.h"

// Extends its node from the safe area to the full height of the screen.
class MaxHeight : public Component {
    Q_OBJECT

protected:
    void onStart() override { grow(); }
    void onRectChange() override { grow(); }

private:
    void grow();
};
