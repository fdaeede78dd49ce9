#pragma once

#include "platform/input/Toggle.h"

// A check box that can also show a minus if only a part of its items is selected.
class TickBox : public Toggle {
    Q_OBJECT
    Q_PROPERTY(Mark mark READ mark NOTIFY markChanged)

public:
    enum Mark { None, Tick, Minus };
    Q_ENUM(Mark)

    static Mark of(qsizetype ticked, qsizetype all) // the mark for a number of selected items
    {
        return ticked == 0 ? None : ticked < all ? Minus : Tick;
    }
    Mark mark() const { return m_minus ? Minus : isOn() ? Tick : None; }
    void setMinus(bool minus); // doesn't change whether it is on; the next change removes the minus

signals:
    void markChanged();

protected:
    void onCreate() override;

private:
    bool m_minus = false;
};
