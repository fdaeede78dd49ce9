#pragma once

class QEvent;

// Receives every input event of the window before Qt Quick's items do, and sends it to the nearest handler of
// the node that was hit.
class Pointer {
public:
    // If off, a second finger is ignored until the first one is lifted.
    static void setMultiTouch(bool on);
    static bool multiTouch();

    static bool handle(QEvent *event); // called by the stage; if false, Qt delivers the event
};
