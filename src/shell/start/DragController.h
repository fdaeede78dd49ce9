#pragma once

#include "platform/input/DragHandler.h"
#include "platform/input/PressHandler.h"
#include "platform/tree/Component.h"

// The panel at the bottom that the user swipes up to sign in.
class DragController : public Component, public PressHandler, public DragHandler {
    Q_OBJECT
    Q_PROPERTY(Node *panelRT MEMBER PanelRT)
    Q_PROPERTY(Node *welcomeTXT MEMBER WelcomeTXT)

public:
    static inline std::function<void()> OnLogin; // called after the panel has slid out
    static void Return();                        // shows the panel again after a failed sign-in

    Node *PanelRT = nullptr;
    Node *WelcomeTXT = nullptr;
    double P0 = 0; // initial position
    double P1 = 0; // position at the end of the last drag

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
