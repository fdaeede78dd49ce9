#pragma once

#include "core/tools/Digest.h"
#include "core/tools/mPath.h"

#include <QFile>
#include <QRegularExpression>

// The paths of a cached picture: the original and a thumbnail.
struct CachedPicture {
    QString full;
    QString small;

    CachedPicture(const QString &folder, const QString &address)
        : full(mPath::Combine(folder, Tovrin::Utility::ToMD5(address) + ".jpg")),
          small(mPath::Combine(folder, Tovrin::Utility::ToMD5(address + "thumb") + ".jpg"))
    {}

    // True for the names of such files. Those of photos that wait to be sent, which are in the same folder or
    // below it, are different.
    static bool isName(const QString &fileName)
    {
        static const QRegularExpression digest("^([0-9A-F]{2}-){15}[0-9A-F]{2}\\.jpg$");
        return digest.match(fileName).hasMatch();
    }

    void remove() const
    {
        QFile::remove(full);
        QFile::remove(small);
    }
};
