#pragma once

#include "input/HitTest.h"

// Which text field is edited. Qt's own rule, focus on press, would move the cursor while somebody scrolls.
class TextFocus {
public:
    static void follow(const Hit &tap, QPointF point); // ends the edit of any other field than the tapped one
    static bool placingCursor();                       // the events of this moment are for Qt
};
