#pragma once

#include "platform/tree/Component.h"

// A day of the calendar, or an empty place before or after them.
class DayCell : public Component {
    Q_OBJECT
    Q_PROPERTY(int day READ day NOTIFY changed)
    Q_PROPERTY(bool isHighlight MEMBER m_marked NOTIFY changed)
    Q_PROPERTY(bool isSelected MEMBER m_selected NOTIFY changed)

public:
    int day() const { return m_day; }
    void Show(int day, bool marked, bool selected) // 0: empty
    {
        m_day = day;
        m_marked = marked;
        m_selected = selected;
        emit changed();
    }

signals:
    void changed();

private:
    int m_day = 0;
    bool m_marked = false;
    bool m_selected = false;
};
