#pragma once

#include <QString>

// How an option of a question reads that can be ticked: "■ 油位", "☐ 油位".
struct OptionText {
    static QString of(const QString &option, bool isTicked)
    {
        return (isTicked ? "<color=#008000>■</color> " : "☐ ") + option;
    }
};
