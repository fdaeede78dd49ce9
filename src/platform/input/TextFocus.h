#pragma once

#include "platform/input/HitTest.h"

#include <QEvent>

// Which text field is edited. Qt's own rule, focus on press, would move the cursor while somebody scrolls.
class TextFocus {
public:
    static QQuickItem *fieldAt(const Hit &hit); // the text element that a tap there edits; may be null
    static void follow(QQuickItem *tapped, QPointF point); // ends the edit of any other field
    static void begin(QQuickItem *field);
    static void end(QQuickItem *field);                   // what is being composed counts
    static void tellQt(QEvent::Type type, QPointF point); // it places the cursor and selects
    static bool tellingQt();                              // the events of this moment are for Qt
};
