#pragma once

#include "platform/tree/Node.h"
#include "ui/notifications/WelmarUIBase.h"
#include "ui/viewerkit/WelmarUIToggleGroup.h"

// A member of a group of the viewer's family: something that is on or off. Its text is the child "Text".
class IUIToggle : public Welmar::UI::UIBase {
    Q_OBJECT

public:
    using Group = std::shared_ptr<Welmar::UI::UIToggleGroup>;

    QString Text() const;
    void SetText(const QString &text);

    bool IsOn() const { return m_on; }
    void SetIsOn(bool on);               // in a group the group decides, and reports
    std::function<void(bool)> OnChanged; // without a group
    void ToggleChanged(bool on);         // what the group decided

    Group UIToggleGroup() const { return m_group; }
    void SetUIToggleGroup(const Group &group); // one joins one group only; none leaves it

protected:
    void onDestroy() override { SetUIToggleGroup(nullptr); }
    void tap(); // by the user, who can't switch off what a group keeps on
    virtual void paint(bool on) = 0;

private:
    Group m_group;
    bool m_on = false;
};
