#pragma once

#include "platform/input/PressHandler.h"
#include "platform/tree/Component.h"

// Lets touches on a graphic over the 3D viewer through to it. The viewer sets both hooks while it lives.
class ClickEventHandler_Hellper : public Component, public PressHandler {
    Q_OBJECT

public:
    static inline std::function<void(const PointerEvent &)> OnPointerDown; // as if nothing had been hit
    static inline std::function<void()> OnPointerUp;                       // every finger is forgotten

protected:
    void onStart() override;

private:
    void onPointerDown(const PointerEvent &event) override;
    void onPointerUp(const PointerEvent &) override;
};
