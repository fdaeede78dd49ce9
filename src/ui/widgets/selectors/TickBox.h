#pragma once

#include "platform/input/Toggle.h"

// A box that is empty or ticked, or shows a minus while only a part of what it stands for is chosen.
class TickBox : public Toggle {
    Q_OBJECT
    Q_PROPERTY(Mark mark READ mark NOTIFY markChanged)

public:
    enum Mark { None, Tick, Minus };
    Q_ENUM(Mark)

    static Mark of(qsizetype ticked, qsizetype all) // for a box that stands for so many
    {
        return ticked == 0 ? None : ticked < all ? Minus : Tick;
    }
    Mark mark() const { return m_minus ? Minus : isOn() ? Tick : None; }
    void setMinus(bool minus); // leaves it on or off; the next change takes the minus away

signals:
    void markChanged();

protected:
    void onCreate() override;

private:
    bool m_minus = false;
};
