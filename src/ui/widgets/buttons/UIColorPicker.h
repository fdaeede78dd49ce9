#pragma once

#include "platform/input/Toggle.h"
#include "ui/widgets/TessaroUIBase.h"

#include <QColor>

// A colour of the photo editor's palette. The selected one is larger.
class UIColorPicker : public TessaroUI::UIBase {
    Q_OBJECT

public:
    struct Arguments {
        bool IsOn = false;
        QColor Color = {};
        ToggleGroup *Group = nullptr;
        std::function<void(bool)> OnValueChanged = {};
    };
    static UIColorPicker *Load(const Arguments &arguments);

    QColor Color() const;
    void SetColor(const QColor &color);
    bool IsOn() const { return node()->component<Toggle>()->isOn(); }
    void SetIsOn(bool on);
};
