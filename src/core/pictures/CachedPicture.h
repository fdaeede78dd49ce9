#pragma once

#include "core/tools/Digest.h"
#include "core/tools/mPath.h"

#include <QFile>

// The paths of a cached picture: the original and a thumbnail.
struct CachedPicture {
    QString full;
    QString small;

    CachedPicture(const QString &folder, const QString &address)
        : full(mPath::Combine(folder, Tovrin::Utility::ToMD5(address) + ".jpg")),
          small(mPath::Combine(folder, Tovrin::Utility::ToMD5(address + "thumb") + ".jpg"))
    {}

    void remove() const
    {
        QFile::remove(full);
        QFile::remove(small);
    }
};
