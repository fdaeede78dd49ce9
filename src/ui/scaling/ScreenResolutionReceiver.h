#pragma once

// Implemented by components that must adapt when the size of the screen changes.
class ScreenResolutionReceiver {
public:
    virtual ~ScreenResolutionReceiver() = default;
    virtual void FixScreenResolutionChange() = 0;
};
