#pragma once

#include "platform/graphics/Sprite.h"
#include "ui/widgets/TessaroUIBase.h"

// An outlined icon that comes and goes, for example among the tabs of a bar.
class UISupperButton : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *icon MEMBER IMG)

public:
    static UISupperButton *Load(const Sprite &Sprite, const std::function<void()> &OnClick);

    void SetIsVisible(bool visible) override; // above its neighbours

private:
    Node *IMG = nullptr;
};
