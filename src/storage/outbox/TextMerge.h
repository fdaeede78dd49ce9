#pragma once

#include <QString>

// Merges the changes that two people made to the same text, as version control does.
struct TextMerge {
    // Applies the changes from `base` to `mine` and from `base` to `theirs`, line by line. Where both changed
    // the same place, it contains both versions, theirs first, with the lines that they have in common only
    // once. Blanks at the ends of a line make no difference. If `theirs` only differs from `base` in blank
    // lines at its ends, it counts as unchanged.
    static QString merged(const QString &base, const QString &mine, const QString &theirs);
};
