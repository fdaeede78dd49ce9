#pragma once

#include "platform/input/DragHandler.h"
#include "platform/input/PressHandler.h"
#include "platform/tree/Component.h"

// A panel at the lower edge that is swiped up to sign in. It follows the finger upwards only.
class DragController : public Component, public PressHandler, public DragHandler {
    Q_OBJECT
    Q_PROPERTY(Node *panelRT MEMBER PanelRT)
    Q_PROPERTY(Node *welcomeTXT MEMBER WelcomeTXT)

public:
    static inline std::function<void()> OnLogin; // once the panel has slid out
    static void Return();                        // after a sign-in that failed

    Node *PanelRT = nullptr;
    Node *WelcomeTXT = nullptr;
    double P0 = 0; // where it rests
    double P1 = 0; // where the last drag took it

    void _OnLogin();

    void onPointerDown(const PointerEvent &) override;
    void onPointerUp(const PointerEvent &) override;
    void onBeginDrag(const PointerEvent &) override;
    void onDrag(const PointerEvent &event) override;
    void onEndDrag(const PointerEvent &) override;

protected:
    void onStart() override;
    void onDestroy() override { OnLogin = {}; }

private:
    void jump();
    void slideOut();
    void rest();
    void moveTo(double y);
    void setTouchable(bool touchable);
};
