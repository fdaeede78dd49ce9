#pragma once

#include "platform/time/Event.h"

class Node;
class QEvent;
class QQuickWindow;

// The window and the canvas in it: one unit is one pixel of the device's screen. On a phone or tablet the
// window fills the screen. On a desktop the canvas is scaled down as a whole until it fits.
class Stage {
public:
    enum Room { Desktop, WholeScreen };
    static void open(Room room = Desktop); // shows the window
    static void comeToFront();             // also from the background, or if the window is minimised
    static void close();                   // ends every scene
    static Node *root();                   // all canvases are its children
    static QQuickWindow *window();
    // The handler receives every event of the window before Qt does. If it returns false, Qt delivers the
    // event.
    static void giveEventsTo(bool (*handler)(QEvent *));
    // The window's close button. It only closes the window if there are no listeners.
    static Event<> &onClose();
    static Event<> &onBack(); // the device's back key
    static void dropUnused(); // frees unused caches of the scene graph
};
