#pragma once

#include "ui/viewerkit/UICore.h"

#include <QDate>
#include <set>

class DayCell;

// A calendar for one day. There is only one; every way out tells the chosen day, a cancel the former one.
class DayPicker : public UICore {
    Q_OBJECT
    Q_PROPERTY(Node *plate MEMBER m_plate)
    Q_PROPERTY(Node *cancel MEMBER m_cancel)
    Q_PROPERTY(Node *head MEMBER m_head)
    Q_PROPERTY(Node *month MEMBER m_month)
    Q_PROPERTY(Node *left MEMBER m_left)
    Q_PROPERTY(Node *right MEMBER m_right)
    Q_PROPERTY(Node *days MEMBER m_days)

public:
    using Days = std::set<std::tuple<int, int, int>>; // year, month, day

    // Nothing happens while one is open or if there is no such day. Without days to mark it marks today.
    static void Load(int Year, int Month, int Day, const std::function<void(int, int, int)> &OnClose = {},
                     const std::optional<Days> &tuples = {});

protected:
    void onCreate() override;
    void onRectChange() override;

private:
    void turn(int months);
    void Refresh();
    bool marked(QDate day) const;
    void close();

    static inline Ref<DayPicker> s_instance;

    QDate m_selected;
    QDate m_first; // of the month that is shown
    std::optional<Days> m_marked;
    std::function<void(int, int, int)> m_onClose;

    Node *m_plate = nullptr;
    Node *m_cancel = nullptr;
    Node *m_head = nullptr;
    Node *m_month = nullptr;
    Node *m_left = nullptr;
    Node *m_right = nullptr;
    Node *m_days = nullptr;
};
