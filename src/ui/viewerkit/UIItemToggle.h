/*
 * Declares a row whose look is given once, through the arguments of its loader, while its on state
 * shows as a check mark.
 */
#pragma once

#include "platform/graphics/Sprite.h"
#include "platform/rect/TextAnchor.h"
#include "ui/viewerkit/IUIToggle.h"

#include <QColor>

// A selectable row of a list in the viewer's menu.
class UIItemToggle : public IUIToggle {
    Q_OBJECT

public:
    struct Arguments {
        QString Text = {};
        IUIToggle::Group Group = {};
        bool IsOn = false;
        std::optional<QColor> TextColor = {};
        Sprite Icon = {};
        std::optional<QColor> IconColor = {};
        QString ID = {};
        std::optional<QColor> BackgroundColor = {};
        bool Interatable = true;
        TextAnchor Alignment = TextAnchor::MiddleLeft;
    };
    static UIItemToggle *Load(const Arguments &arguments);

protected:
    void onStart() override;
    // Only the "Check" child is switched here, so the background and text colours stay as loaded.
    void paint(bool on) override { node()->child("Check")->setActive(on); }
};
