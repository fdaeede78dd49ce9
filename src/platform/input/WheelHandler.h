#pragma once

// Implemented by components that react to the mouse wheel. The event goes to the nearest one at or above the
// node under the pointer.
class WheelHandler {
public:
    virtual ~WheelHandler() = default;
    virtual void onWheel(double notches) = 0; // positive away from the user
};
