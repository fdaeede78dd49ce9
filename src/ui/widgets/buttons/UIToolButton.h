#pragma once

#include "platform/graphics/Sprite.h"
#include "platform/input/Button.h"
#include "ui/widgets/TessaroUIBase.h"

// An icon with its name in the tool box of a toolbar tab.
class UIToolButton : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *icon MEMBER IMG)
    Q_PROPERTY(Node *label MEMBER TXT)

public:
    struct Arguments {
        Sprite SP = {};
        QString Text = {};
        std::function<void()> OnClick = {};
    };
    static UIToolButton *Load(const Arguments &arguments);

    Button *BTN() const { return node()->component<Button>(); }
    void OnClickAddListener(const std::function<void()> &OnClick); // replaces the previous listener

    bool Interactable() const override { return BTN()->interactable(); }
    void SetInteractable(bool interactable) override { BTN()->setInteractable(interactable); }

private:
    Node *IMG = nullptr;
    Node *TXT = nullptr;
};
