#pragma once

#include "platform/input/Toggle.h"
#include "platform/rect/TextAnchor.h"
#include "ui/widgets/buttons/TessaroUIToggleGroup.h"

#include <QColor>

namespace TessaroUI {

// An option of the side menu.
class UIToggle : public UIBase {
    Q_OBJECT

public:
    struct Arguments {
        QString Text = {};
        bool IsOn = false;
        bool ImmediateExecute = false; // with IsOn, calls both callbacks immediately
        UIToggleGroup *ToggleGroup = nullptr;
        TextAnchor Alignment = TextAnchor::MiddleCenter;
        std::optional<QColor> TextColor = {};
        std::optional<QColor> Color = {};
        bool FixScale = false; // has no effect
        std::function<void()> OnSelected = {};
        std::function<void(bool)> OnValueChanged = {};
    };
    static UIToggle *Load(const Arguments &arguments);

    bool IsOn() const { return toggle()->isOn(); }
    void SetIsOn(bool on); // true calls OnSelected, also if it was on

private:
    Toggle *toggle() const { return node()->component<Toggle>(); }

    Ref<UIToggleGroup> m_group;
    std::function<void()> m_onSelected;
};

} // namespace TessaroUI
