#pragma once

#include "platform/tree/Node.h"
#include "ui/notifications/WelmarUIBase.h"
#include "ui/viewerkit/WelmarUIToggleGroup.h"

// The base of the viewer's toggles, which can belong to a group. The text is the child "Text".
class IUIToggle : public Welmar::UI::UIBase {
    Q_OBJECT

public:
    using Group = std::shared_ptr<Welmar::UI::UIToggleGroup>;

    QString Text() const;
    void SetText(const QString &text);

    bool IsOn() const { return m_on; }
    void SetIsOn(bool on);               // in a group, the group decides about the change and reports it
    std::function<void(bool)> OnChanged; // not called for members of a group
    void ToggleChanged(bool on);         // called by the group to set the state

    Group UIToggleGroup() const { return m_group; }
    void SetUIToggleGroup(const Group &group); // null leaves the group; first leave the old one

protected:
    void onDestroy() override { SetUIToggleGroup(nullptr); }
    void tap(); // handles a tap; it can't switch off a toggle that its group keeps on
    virtual void paint(bool on) = 0;

private:
    Group m_group;
    bool m_on = false;
};
