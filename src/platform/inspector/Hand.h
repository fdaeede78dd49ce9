#pragma once

#include <QPointF>
#include <QString>

// Simulates a user by sending input events to the window. Points are in pixels of the canvas, from the upper
// left.
class Hand {
public:
    explicit Hand(int pointer) : m_pointer(pointer) {} // the mouse is -1, fingers count from 0

    // A simulated user taps on purpose, however quickly. Otherwise the press may be the second one of a
    // double tap, which isn't meant for what has only just come there.
    void press(QPointF point, bool onPurpose = true);
    void move(QPointF point) { touch(Move, point); }
    void release(QPointF point) { touch(Release, point); }

    static void turnWheel(QPointF point, double notches); // away from the user
    // Types into the focused field. Returns false if there is none. "\n" is Enter, "\b" is Backspace.
    static bool type(const QString &text, bool compose);

private:
    enum Action { Press, Move, Release };
    void touch(Action action, QPointF point);

    int m_pointer;
};
