#pragma once

#include "platform/input/DragHandler.h"
#include "platform/input/PressHandler.h"
#include "platform/time/Event.h"
#include "platform/tree/Component.h"
#include "platform/tree/Node.h"

// Selects a value between a minimum and a maximum. Its node is the track, and the handle follows a finger on
// it.
class Slider : public Component, public PressHandler, public DragHandler {
    Q_OBJECT
    Q_PROPERTY(Node *handle MEMBER m_handle)
    Q_PROPERTY(double minValue MEMBER m_min)
    Q_PROPERTY(double maxValue MEMBER m_max)
    Q_PROPERTY(double value READ value WRITE setValue)

public:
    double minValue() const { return m_min; }
    double maxValue() const { return m_max; }
    void setRange(double min, double max);
    double value() const { return m_value; }
    void setValue(double value);
    void showValue(double value);                             // doesn't raise onValueChanged
    void setDecimals(int decimals) { m_decimals = decimals; } // values are rounded to them
    Event<double> onValueChanged;                             // after every change, by the user or by code

protected:
    void onCreate() override { setValue(m_value); }

private:
    void onPointerDown(const PointerEvent &event) override { follow(event); }
    void onDrag(const PointerEvent &event) override { follow(event); }
    void follow(const PointerEvent &event);
    bool take(double value); // false if the value doesn't change

    Node *m_handle = nullptr;
    double m_min = 0;
    double m_max = 1;
    double m_value = 0;
    std::optional<int> m_decimals;
};
