#pragma once

#include "platform/input/PressHandler.h"
#include "platform/time/Event.h"
#include "platform/tree/Node.h"
#include "ui/widgets/buttons/MyToggleGroup.h"

#include <QColor>
#include <QQmlListProperty>

// The toggle of a toolbar tab: a tap switches it on, a long press only calls OnLongclick.
class MyToggle : public Component, public PressHandler {
    Q_OBJECT
    Q_PROPERTY(QQmlListProperty<Node> targets READ targets)
    Q_PROPERTY(QColor onColor MEMBER OnColor)
    Q_PROPERTY(QColor normalColor MEMBER NormalColor)
    Q_PROPERTY(bool isOn READ isOn NOTIFY isOnChanged)

public:
    static constexpr double LONGCLICK = 0.5; // seconds

    bool isOn() const { return m_on; }
    void SetOn(bool on); // raises no event
    Event<> onValueChanged;
    std::function<void()> OnLongclick;
    std::function<void()> OnClickAgain; // called by a tap while it is on, which raises no event

    MyToggleGroup *group() const { return m_group.get(); }
    void setGroup(MyToggleGroup *group) { m_group = group; }

    // Sets the colour or opacity of the targets, which are the nodes that show the state.
    void SetTargetColor(const QColor &color);
    void SetTargetColor(double alpha);

signals:
    void isOnChanged();

protected:
    void onFrame() override;

private:
    void onPointerDown(const PointerEvent &) override;
    void onPointerUp(const PointerEvent &) override { SetOn(m_on); }
    void onPointerExit(const PointerEvent &) override { listenToFrames(false); }
    void onPointerClick(const PointerEvent &) override;
    QQmlListProperty<Node> targets() { return {this, &m_targets}; }

    QList<Node *> m_targets;
    QColor OnColor = Qt::white;
    QColor NormalColor = Qt::white;
    Ref<MyToggleGroup> m_group;
    bool m_on = false;
    double m_pressed = 0; // seconds
    bool m_wasLong = false;
};
