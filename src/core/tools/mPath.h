#pragma once

#include <QString>

// Joins parts of paths and addresses.
class mPath {
public:
    // Puts exactly one separator between the parts: Combine("a/", "/b", "c") is "a/b/c".
    template<class... Parts> static QString Combine(QString first, const Parts &...parts)
    {
        (append(first, parts), ...);
        return first;
    }

private:
    static void append(QString &path, const QString &part);
};
