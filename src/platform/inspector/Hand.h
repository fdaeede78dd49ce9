#pragma once

#include <QPointF>
#include <QString>

// Uses the app as a user does: the window gets its events from where those of the system come. Points are
// pixels of the canvas, from the upper left.
class Hand {
public:
    explicit Hand(int pointer) : m_pointer(pointer) {} // the mouse is -1, fingers count from 0

    void press(QPointF point) { touch(Press, point); }
    void move(QPointF point) { touch(Move, point); }
    void release(QPointF point) { touch(Release, point); }

    static void turnWheel(QPointF point, double notches); // away from the user
    // Into the field that has the focus; false when none has. "\n" is the key Enter, "\b" takes a letter
    // away.
    static bool type(const QString &text, bool compose);

private:
    enum Action { Press, Move, Release };
    void touch(Action action, QPointF point);

    int m_pointer;
};
