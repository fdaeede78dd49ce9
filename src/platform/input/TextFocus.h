#pragma once

#include "platform/input/HitTest.h"

#include <QEvent>

// Decides which text field is edited. With Qt's focus on press, scrolling would move the cursor.
class TextFocus {
public:
    static QQuickItem *fieldAt(const Hit &hit); // the text element that a tap would edit; may be null
    static void follow(QQuickItem *tapped, QPointF point); // edits the tapped field, or none if it is null
    static void begin(QQuickItem *field);
    static void end(QQuickItem *field);
    // Inserts the word that is being composed, exactly once. Call it before the field loses the focus.
    static void finishWord(QQuickItem *field);
    // Qt places the cursor and selects text. Only the field gets the event, even if something else is there.
    static void sendMouse(QQuickItem *field, QEvent::Type type, QPointF place);
};
