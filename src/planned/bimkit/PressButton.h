#pragma once

#include "bimkit/kit/PressGuard.h"
#include "platform/input/PressHandler.h"
#include "platform/time/Event.h"
#include "platform/tree/Component.h"

namespace ui_corvane {

// A button inside a widget. PressGuard treats its touches as those of the widget.
class PressButton : public Component, public PressHandler {
    Q_OBJECT

public:
    Event<> onClick;

protected:
    void onDisable() override;

private:
    void onPointerDown(const PointerEvent &) override;
    void onPointerUp(const PointerEvent &) override;
    void onPointerExit(const PointerEvent &) override;
    void onPointerClick(const PointerEvent &) override;

    PressGuard m_guard;
};

} // namespace ui_corvane
