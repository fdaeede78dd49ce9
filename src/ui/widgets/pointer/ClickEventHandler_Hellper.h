#pragma once

#include "platform/input/PressHandler.h"
#include "platform/tree/Component.h"

// Passes touches on a graphic to the 3D viewer behind it. The viewer sets both callbacks while it is open.
class ClickEventHandler_Hellper : public Component, public PressHandler {
    Q_OBJECT

public:
    static inline std::function<void(const PointerEvent &)>
        OnPointerDown;                               // handles the press like one on the 3D view
    static inline std::function<void()> OnPointerUp; // resets all fingers

protected:
    void onStart() override;

private:
    void onPointerDown(const PointerEvent &event) override;
    void onPointerUp(const PointerEvent &) override;
};
