#pragma once

#include <QSet>
#include <QStringList>

// The photo files that this device keeps until they are sent.
class PhotoFiles {
public:
    // Where forms write the photos that they are given.
    static QString newPosts();
    static QString replies();

    // Whether the app may send this file. Names of photos also come from the server, and must never make it
    // send anything else that it can read.
    static bool canSend(const QString &path);

    // Deletes every file below the folder, except those that an outbox names, of any community on this
    // device, or an open form holds. The one way in which photos are deleted.
    static void clean(const QString &folder);

    // An open form keeps one of these, with the photos that it was given so far.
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
