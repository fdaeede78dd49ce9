#pragma once

#include "platform/tree/Component.h"

// Shows a text that needs more than two lines with its smallest letters.
class SmallIfLong : public Component {
    Q_OBJECT

protected:
    void onRectChange() override;
};
