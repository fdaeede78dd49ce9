#pragma once

#include "ui/pickers/dates/CellCtrl.h"
#include "ui/pickers/dates/FadeCtrl.h"

// The base of the calendars for days and months. It shows the selected date, the current page between two
// arrows, and the cells of the page.
class Calendar : public FadeCtrl {
    Q_OBJECT
    Q_PROPERTY(Node *plate MEMBER m_plate)
    Q_PROPERTY(Node *head MEMBER m_head)
    Q_PROPERTY(Node *shown MEMBER m_shown)
    Q_PROPERTY(Node *left MEMBER m_left)
    Q_PROPERTY(Node *right MEMBER m_right)
    Q_PROPERTY(Node *cells MEMBER m_cells)
    Q_PROPERTY(Node *cancel MEMBER m_cancel)

protected:
    void onCreate() override;
    void onRectChange() override { fit(); }

    void addCells(int count, const QString &look);
    CellCtrl *cell(int index) const;

    virtual void turn(int pages) = 0; // 0 returns to the selected date
    virtual void choose(int index) = 0;
    virtual void cancel() = 0;

    Node *m_head = nullptr;
    Node *m_shown = nullptr;
    Node *m_left = nullptr;
    Node *m_right = nullptr;
    Node *m_cancel = nullptr;

private:
    void fit();

    Node *m_plate = nullptr;
    Node *m_cells = nullptr;
};
