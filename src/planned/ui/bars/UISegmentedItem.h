#pragma once

#include "platform/input/Toggle.h"
#include "platform/tree/Node.h"
#include "ui/notifications/WelmarUIBase.h"

// An option of a segmented control.
class UISegmentedItem : public Welmar::UI::UIBase {
    Q_OBJECT

public:
    struct Arguments {
        QString Text = {};
        bool IsOn = false; // doesn't call OnValueChanged
        ToggleGroup *Group = nullptr;
        std::function<void(UISegmentedItem *, bool)> OnValueChanged = {}; // after every change
        bool SupportRichText = false;
    };
    static UISegmentedItem *Load(const Arguments &arguments);

    std::function<void(UISegmentedItem *, bool)> OnValueChanged;

    QString Text() const;
    void SetText(const QString &text);
    int FontSize() const; // points
    void SetFontSize(int points);
    ToggleGroup *Group() const { return TGG()->group(); }
    void SetGroup(ToggleGroup *group) { TGG()->setGroup(group); }
    bool IsOn() const { return TGG()->isOn(); }
    void SetIsOn(bool on) { TGG()->setOn(on); }

private:
    Toggle *TGG() const { return node()->component<Toggle>(); }
    Node *label() const { return node()->child("Text"); }
};
