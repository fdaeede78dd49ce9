#pragma once

#include "platform/graphics/Sprite.h"
#include "platform/rect/TextAnchor.h"
#include "ui/widgets/UIClickable.h"

namespace TessaroUI {

// A full-width row to press, with an icon before its text.
class UIButton : public UIClickable {
    Q_OBJECT

public:
    struct Arguments {
        QString Text = {}; // with the app's tags
        TextAnchor Alignment = TextAnchor::MiddleCenter;
        std::optional<QColor> TextColor = {};
        std::optional<QColor> Color = {};
        std::optional<float> Height = {}; // pixels, on every screen
        std::function<void()> OnClick = {};
        std::optional<std::pair<Sprite, QColor>> Icon = {};
    };
    static UIButton *Load(const Arguments &arguments);

    // Here they also switch the button itself, and are the same.
    bool BlocksRaycasts() const override { return BTN()->interactable(); }
    void SetBlocksRaycasts(bool blocks) override;
    bool Interactable() const override { return BlocksRaycasts(); }
    void SetInteractable(bool interactable) override { SetBlocksRaycasts(interactable); }
};

} // namespace TessaroUI
