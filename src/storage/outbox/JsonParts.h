#pragma once

#include <QStringList>

// Merges text columns whose JSON contains parts that people change independently: the items of a list, or
// photos by their places in an object.
struct JsonParts {
    // Applies the change from `before` to `mine` to `theirs`. If others have filled the place of a new photo,
    // the photo takes the next free place. If there is none, it is kept in an extra place and waits.
    static QString merged(const QString &before, const QString &mine, const QString &theirs);

    // Merges texts by their lines.
    static QString mergedLines(const QString &before, const QString &mine, const QString &theirs);

    // True also for the same JSON in different notation.
    static bool isSame(const QString &a, const QString &b);

    static QStringList waiting(const QString &column); // the photos that wait for a free place
    static QString withoutWaiting(const QString &column);
    // Adds the waiting photos of `before` to `places`.
    static QString withWaiting(const QString &before, const QString &places);
};
