#pragma once

#include "platform/data/DateTime.h"

#include <QString>

// The word that an input method is composing in a text field. When another program gets the focus, fcitx
// removes the word before its version 5.1, shortly before the window notices it.
class ComposedWord {
public:
    void follow(const QString &word, bool isInserted); // after each change of the word or the text
    void restore(QObject *field);                      // when the window loses the focus

private:
    QString m_last; // that wasn't inserted
    bool m_isComposed = false;
    DateTime m_end;
};
