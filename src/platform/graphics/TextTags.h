#pragma once

#include <QString>

// The few tags that the app itself uses: <b>, <color=#RRGGBB>, <color=#RRGGBBAA> and <color=black>, each with
// its end and also nested. Everything else in a text is shown as it is.
class TextTags {
public:
    // As Qt Quick's StyledText, maybe with its words held together; null when there is no tag.
    static QString toStyledText(const QString &text, bool keepsWords = false);
    static QString plain(const QString &text); // without them
};
