#pragma once

// The OpenGL of the device.
class GraphicsDriver {
public:
    // Selects OpenGL ES if its desktop version is missing or too old, as on many phones. Call it after the
    // application object was created and before the first window.
    static void choose();
    static bool canDrawBuildings(); // true if it has OpenGL 3.3 or OpenGL ES 3.0
};
