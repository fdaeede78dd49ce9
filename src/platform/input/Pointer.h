#pragma once

class QEvent;

// The one input item: sees each event of the window once, before any Qt Quick item, and hands it to the
// nearest handler of the node that was hit.
class Pointer {
public:
    // Off: a second finger does nothing until the first is up.
    static void setMultiTouch(bool on);
    static bool multiTouch();

    static bool handle(QEvent *event); // for the stage; false lets Qt deliver it
};
