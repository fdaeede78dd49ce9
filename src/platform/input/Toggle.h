#pragma once

#include "platform/input/Control.h"
#include "platform/input/ToggleGroup.h"
#include "platform/time/Event.h"

// A switch that a tap turns on and off. If its group doesn't allow all toggles to be off, a tap on the one
// that is on has no effect, but raises onChange again.
class Toggle : public Control {
    Q_OBJECT
    Q_PROPERTY(bool isOn READ isOn WRITE setOn NOTIFY isOnChanged)
    Q_PROPERTY(ToggleGroup *group READ group WRITE setGroup)

public:
    bool isOn() const { return m_on; }
    void setOn(bool on) { change(on, true); }
    void setOnSilently(bool on) { change(on, false); }
    Event<bool> onChange; // after every change, by the user or by code

    ToggleGroup *group() const { return m_group.get(); }
    void setGroup(ToggleGroup *group); // if the toggle is on, it switches off the others of the group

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
