#pragma once

#include "platform/graphics/Sprite.h"
#include "ui/widgets/TessaroUIBase.h"

// An outlined icon button that can be hidden, for example beside the tabs of a bar.
class UISupperButton : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *icon MEMBER IMG)

public:
    static UISupperButton *Load(const Sprite &Sprite, const std::function<void()> &OnClick);

    void SetIsVisible(bool visible) override; // also moves it behind the last sibling

private:
    Node *IMG = nullptr;
};
