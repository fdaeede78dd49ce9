#pragma once

#include <QString>

// The tags that texts of the app can contain: <b>, <color=#RRGGBB>, <color=#RRGGBBAA> and <color=black>, with
// their end tags, also nested. Everything else in a text is shown as it is.
class TextTags {
public:
    // Converts a text to Qt Quick's StyledText. Null if it has no complete tag. `keepsWords` prevents line
    // breaks inside words.
    static QString toStyledText(const QString &text, bool keepsWords = false);
    static QString plain(const QString &text); // the text without tags
};
