#pragma once

// For components that lay themselves out anew once the screen has got another shape.
class ScreenResolutionReceiver {
public:
    virtual ~ScreenResolutionReceiver() = default;
    virtual void FixScreenResolutionChange() = 0;
};
