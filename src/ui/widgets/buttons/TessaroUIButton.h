#pragma once

#include "platform/graphics/Sprite.h"
#include "platform/rect/TextAnchor.h"
#include "ui/widgets/UIClickable.h"

namespace TessaroUI {

// A full-width button with an optional icon before its text.
class UIButton : public UIClickable {
    Q_OBJECT

public:
    struct Arguments {
        QString Text = {}; // with the app's tags
        TextAnchor Alignment = TextAnchor::MiddleCenter;
        std::optional<QColor> TextColor = {};
        std::optional<QColor> Color = {};
        std::optional<float> Height = {}; // pixels
        std::function<void()> OnClick = {};
        std::optional<std::pair<Sprite, QColor>> Icon = {};
    };
    static UIButton *Load(const Arguments &arguments);

    // Both properties are the same here, and also enable or disable the button.
    bool BlocksRaycasts() const override { return BTN()->interactable(); }
    void SetBlocksRaycasts(bool blocks) override;
    bool Interactable() const override { return BlocksRaycasts(); }
    void SetInteractable(bool interactable) override { SetBlocksRaycasts(interactable); }
};

} // namespace TessaroUI
