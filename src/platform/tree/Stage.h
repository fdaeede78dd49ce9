#pragma once

class Node;
class QEvent;
class QQuickWindow;

// The window and the canvas in it: one unit is one pixel of the device's screen. On a desktop the canvas is
// scaled down as a whole until it fits.
class Stage {
public:
    static void open();  // shows the window
    static void close(); // ends every scene
    static Node *root(); // all canvases are its children
    static QQuickWindow *window();
    // Who sees each event of the window first; false lets Qt deliver it.
    static void giveEventsTo(bool (*handler)(QEvent *));
    static void dropUnused(); // what the scene graph keeps for pictures to come
};
