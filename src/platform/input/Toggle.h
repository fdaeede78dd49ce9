#pragma once

#include "platform/input/Control.h"
#include "platform/input/ToggleGroup.h"
#include "platform/time/Event.h"

// On or off; a tap changes it. In a group that forbids switching off, the toggle that is on can't be switched
// off by itself: it stays on and says so again.
class Toggle : public Control {
    Q_OBJECT
    Q_PROPERTY(bool isOn READ isOn WRITE setOn NOTIFY isOnChanged)
    Q_PROPERTY(ToggleGroup *group READ group WRITE setGroup)

public:
    bool isOn() const { return m_on; }
    void setOn(bool on) { change(on, true); }
    void setOnSilently(bool on) { change(on, false); }
    Event<bool> onChange; // with every real change, by the user or by code

    ToggleGroup *group() const { return m_group.get(); }
    void setGroup(ToggleGroup *group); // one that comes while it is on switches the others off

signals:
    void isOnChanged(); // for templates

protected:
    void onTap() override { setOn(!m_on); }

private:
    void change(bool on, bool telling);
    QList<Ref<Toggle>> othersOn() const;
    void switchOthersOff(bool telling);

    bool m_on = false;
    Ref<ToggleGroup> m_group;
};
