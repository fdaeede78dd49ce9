#pragma once

#include "platform/graphics/Sprite.h"
#include "platform/rect/TextAnchor.h"
#include "ui/viewerkit/WelmarUIBase.h"
#include "ui/viewerkit/WelmarUIToggleGroup.h"

#include <QColor>

// A row of a list in the viewer's menu from which one is chosen.
class UIItemToggle : public Welmar::UI::UIBase {
    Q_OBJECT

public:
    using Group = std::shared_ptr<Welmar::UI::UIToggleGroup>;

    struct Arguments {
        QString Text = {};
        UIItemToggle::Group Group = {};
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

    QString Text() const;
    void SetText(const QString &text);

    bool IsOn() const { return m_on; }
    void SetIsOn(bool on);               // in a group the group decides, and reports
    std::function<void(bool)> OnChanged; // without a group
    void ToggleChanged(bool on);         // what the group decided

    Group UIToggleGroup() const { return m_group; }
    void SetUIToggleGroup(const Group &group); // a row joins one group only; none leaves it

protected:
    void onStart() override;

private:
    Group m_group;
    bool m_on = false;
};
