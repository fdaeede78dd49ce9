#pragma once

#include "platform/tree/Component.h"

// A switch that reads ON or OFF.
class UIOnOff : public Component {
    Q_OBJECT
    Q_PROPERTY(bool isOn READ IsOn NOTIFY isOnChanged)

public:
    bool IsOn() const { return m_on; }
    void SetIsOn(bool on); // tells it, also if it was so
    std::function<void(bool)> OnChanged;

signals:
    void isOnChanged();

protected:
    void onCreate() override;

private:
    bool m_on = true;
};
