/*
 * Declares a tab that keeps a pointer to its bar and reaches its toggle through its node. The on
 * state is stored only in that toggle, while the bar remembers the selected tab.
 */
#pragma once

#include "platform/input/Toggle.h"
#include "ui/widgets/bars/UISwitch.h"

class Label;

// A tab of a switch bar.
class UISwitchItem : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *label MEMBER m_label)

public:
    struct Arguments {
        QString Text = {};
        // Required: Load uses it without a check.
        UISwitch *Parent = nullptr;
        bool IsOn = false; // doesn't call OnSelected
        std::function<void(UISwitchItem *)> OnSelected = {};
    };
    static UISwitchItem *Load(const Arguments &arguments);

    QString Text() const;
    void SetText(const QString &text);
    Label *Words() const;
    bool IsOn() const { return TGG()->isOn(); }
    void SetIsOn(bool on); // true calls OnSelected

private:
    Toggle *TGG() const { return node()->component<Toggle>(); }

    // Load sets this before the first SetIsOn, which needs it for a tab that is on.
    UISwitch *m_bar = nullptr;
    std::function<void(UISwitchItem *)> m_onSelected;
    Node *m_label = nullptr;
};
