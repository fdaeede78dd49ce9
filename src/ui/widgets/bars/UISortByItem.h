/*
 * A key has its own toggle and arrow, while the selection and the direction are kept in the bar
 * and shared by its keys.
 */
#pragma once

#include "platform/input/Toggle.h"
#include "ui/widgets/bars/UISortBy.h"

// A key of a sort bar.
class UISortByItem : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *label MEMBER m_label)
    Q_PROPERTY(Node *arrow MEMBER m_arrow)

public:
    struct Arguments {
        QString Text = {};
        // Required: Load() takes the parent node and the toggle group from it.
        UISortBy *Parent = nullptr;
        bool IsOn = false;                         // true calls OnSelected immediately
        std::function<void(bool)> OnSelected = {}; // true for ascending order
    };
    static UISortByItem *Load(const Arguments &arguments);

    bool IsOn() const { return TGG()->isOn(); }
    // Switching on also selects the key in the bar and reports the present direction; switching
    // off reports nothing.
    void SetIsOn(bool on);

private:
    Toggle *TGG() const { return node()->component<Toggle>(); }
    void onTap(bool on);
    void tellDirection() const;

    UISortBy *m_bar = nullptr;
    std::function<void(bool)> m_onSelected;
    Node *m_label = nullptr;
    Node *m_arrow = nullptr;
};
