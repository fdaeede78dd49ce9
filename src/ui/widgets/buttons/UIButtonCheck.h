#pragma once

#include "ui/widgets/UIClickable.h"

#include <QColor>

// A full-width row with a tick. A tap doesn't change the tick: OnClick must do that.
class UIButtonCheck : public UIClickable {
    Q_OBJECT
    Q_PROPERTY(Node *check MEMBER CheckGO)

public:
    struct Arguments {
        QString Text = {}; // with the app's tags
        bool IsOn = false;
        std::optional<QColor> TextColor = {};
        std::optional<QColor> Color = {};
        std::optional<float> Height = {}; // points
        bool FixScale = false;
        std::function<void(UIButtonCheck *)> OnClick = {};
        bool Interactable = true;
    };
    static UIButtonCheck *Load(const Arguments &arguments);

    bool IsOn() const { return CheckGO->active(); }
    void SetIsOn(bool on) { CheckGO->setActive(on); }

private:
    Node *CheckGO = nullptr;
};
