#pragma once

#include "platform/tree/Component.h"

// Lets its node, which spans the safe area, grow to the height of the whole screen.
class MaxHeight : public Component {
    Q_OBJECT

protected:
    void onStart() override { grow(); }
    void onRectChange() override { grow(); }

private:
    void grow();
};
