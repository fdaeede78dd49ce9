#pragma once

class QEvent;

// The one input item: sees each event of the window once, before any Qt Quick item.
class Pointer {
public:
    static bool handle(QEvent *event); // false lets Qt deliver it
};
