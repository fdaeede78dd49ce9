#pragma once

#include <QString>

// A text column whose JSON has several things in it, of which people change different ones: the items of a
// list, or photos by their places in an object.
struct JsonParts {
    // What others made of it, with what was changed here. A photo for a place that others have filled
    // meanwhile takes the next free one. If there is none it waits in a place of its own.
    static QString merged(const QString &before, const QString &mine, const QString &theirs);

    // The same for a text, whose parts are its lines.
    static QString mergedLines(const QString &before, const QString &mine, const QString &theirs);

    // Whether what others made of it still has everything that was changed here.
    static bool hasAll(const QString &before, const QString &mine, const QString &theirs);

    static bool hasWaiting(const QString &column);
    static QString withoutWaiting(const QString &column);
    // The same photos at their places, with those that wait in the column as it was.
    static QString withWaiting(const QString &before, const QString &places);
};
