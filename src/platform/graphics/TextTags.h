#pragma once

#include <QString>

// The few tags that the app itself uses: <b>, <color=#RRGGBB>, <color=#RRGGBBAA> and <color=black>, each with
// its end and also nested. Everything else in a text is shown as it is.
class TextTags {
public:
    static QString toStyledText(const QString &text); // as Qt Quick's StyledText; null when there is no tag
};
