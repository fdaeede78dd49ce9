#pragma once

#include <QList>
#include <QString>

// Names of photos in records: the server's, or a path on this device until the photo is uploaded. The
// server's may begin with the community and a slash.
struct PhotoName {
    static bool isLocal(const QString &name, int community);

    // The photo's address below this folder of the portal, or its path on this device.
    static QString address(const QString &name, const QString &folder);

    // The photos that have a name.
    template<class Photo> static QList<Photo> named(QList<Photo> photos)
    {
        photos.removeIf([](const Photo &photo) { return photo.name.isEmpty(); });
        return photos;
    }
};
