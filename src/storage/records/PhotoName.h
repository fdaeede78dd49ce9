#pragma once

#include <QList>
#include <QString>

// Names of photos in records: a local path until the photo is uploaded, then the server's name, which may
// begin with the community and a slash.
struct PhotoName {
    static bool isLocal(const QString &name, int community);

    // The photo's address below this folder of the portal, or its local path.
    static QString address(const QString &name, const QString &folder);

    // The photos that have a name.
    template<class Photo> static QList<Photo> named(QList<Photo> photos)
    {
        photos.removeIf([](const Photo &photo) { return photo.name.isEmpty(); });
        return photos;
    }
};
