#pragma once

#include "platform/tree/Component.h"

// Shows a text of several lines without the user's text size, and one of more than two lines with its
// smallest letters.
class SmallIfLong : public Component {
    Q_OBJECT

protected:
    void onRectChange() override;
};
