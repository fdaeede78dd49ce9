#pragma once

#include "planned/ui/items/UIOnOff.h"
#include "ui/viewerkit/UIItemBase.h"

// A row with a switch.
class UIItemSwitch : public UIItemBase {
    Q_OBJECT

public:
    UIItemSwitch() : UIItemBase(TypeEnum::Switch) {}

    struct Arguments {
        QString Text = {};
        std::optional<QColor> TextColor = {}, MainColor = {};
        bool IsOn = true;
        std::function<void(bool)> OnChanged = {}; // not called for the initial state
        ::Sprite Icon = {};
        std::optional<QColor> IconColor = {};
        std::optional<float> PreferredHeight = {}; // points
        QString ID = {};
    };
    static UIItemSwitch *Load_Switch(const Arguments &arguments);

    bool IsOn() const { return m_Switch()->IsOn(); }
    void SetIsOn(bool on) { m_Switch()->SetIsOn(on); }

private:
    UIOnOff *m_Switch() const { return node()->child("OnOff")->component<UIOnOff>(); }
};
