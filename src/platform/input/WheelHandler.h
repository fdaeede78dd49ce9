#pragma once

// Implemented by components that the wheel of a mouse turns: the nearest at or above what it points at.
class WheelHandler {
public:
    virtual ~WheelHandler() = default;
    virtual void onWheel(double notches) = 0; // away from the user
};
