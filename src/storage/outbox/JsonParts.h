#pragma once

#include <QStringList>

// Merges text columns whose JSON contains parts that people change independently: the items of a list, or
// photos by their places in an object.
struct JsonParts {
    // Applies the change from `before` to `mine` to `theirs`. If others have filled the place of a new photo,
    // the photo takes the next free place. If there is none, it is kept in an extra place until one is free.
    static QString merged(const QString &before, const QString &mine, const QString &theirs);

    // True for equal texts, and for the same JSON in different notations.
    static bool isSame(const QString &a, const QString &b);

    static QStringList unplaced(const QString &column); // the photos that are kept in extra places
    static QString withoutUnplaced(const QString &column);
    // Adds the unplaced photos of `before` to `places`: in free places, if there are any.
    static QString withUnplaced(const QString &before, const QString &places);
};
