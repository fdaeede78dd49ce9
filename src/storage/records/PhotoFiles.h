#pragma once

#include "storage/database/PhotoFolders.h"

#include <QSet>
#include <QStringList>

// Local photo files, which are kept until their records are sent.
class PhotoFiles : public PhotoFolders {
public:
    // The file of a photo that several outbox entries may share: see WaitingPhotos.
    static QString ofEntry(const QString &name) { return newPosts() + name + ".jpg"; }
    // Writes such a file, and creates its folder if necessary. False after an error.
    static bool save(const QString &path, const QByteArray &photo, QString *error = nullptr);

    // What the name of a photo in a record refers to. Names also come from the server, and must never cause
    // the upload of other files on the device.
    enum State {
        There,  // a file that the app may upload, even if it can't be read at the moment
        Lost,   // a file of this app that no longer exists, or is empty
        Foreign // anything else
    };
    static State stateOf(const QString &path);
    static bool canSend(const QString &path) { return stateOf(path) == There; }

    // Deletes all files below these folders that aren't needed by an open form or by the outbox of any
    // community on this device. Always use this function to delete photos. StoredPictures deletes downloaded
    // pictures.
    static void clean(const QStringList &folders = all());

    // Protects the photos of an open form against clean().
    class Held {
    public:
        Held() { s_held.insert(this); }
        ~Held() { s_held.remove(this); }
        Q_DISABLE_COPY_MOVE(Held)

        QStringList paths;
    };

private:
    static QSet<QString> needed();

    static inline QSet<const Held *> s_held;
};
