#pragma once

#include "storage/database/Database.h"

// Photos that wait in the outbox. They are large, and lists ask for many at once, so the key of such an entry
// tells what it is for: "photo:facility/71/3/add/…". It is also the address under which the photo is shown.
class WaitingPhotos {
public:
    static QString newKey(const QStringList &subject); // {"facility", "71", "3", "add"}
    static QStringList subjectOf(const QString &key);

    // The keys of what waits for all subjects that begin so, oldest first.
    static QStringList keys(Database &database, const QStringList &subject);

    static bool isAddress(const QString &address) { return address.startsWith(s_begin); }
    static QByteArray read(const QString &address); // empty if it doesn't wait any more

private:
    static inline const QString s_begin = "photo:";
};
