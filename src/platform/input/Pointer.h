#pragma once

#include "platform/data/DateTime.h"

class Node;
class QEvent;

// Receives every input event of the window before Qt Quick's items do, and sends it to the nearest handler of
// the node that was hit.
class Pointer {
public:
    // If off, a second finger is ignored until the first one is lifted. Only if that one has rested for half
    // a second, like a hand that holds the device by its edge, the second one replaces it.
    static void setMultiTouch(bool on);
    static bool multiTouch();

    // Taps the centre of the node, unless something else would receive that touch.
    static void tap(const Node *node);

    static bool handle(QEvent *event); // called by the stage; if false, Qt delivers the event

    // The UTC time of the last input while the app wasn't paused, including keys. Initially that of its
    // start.
    static DateTime lastInput();
};
