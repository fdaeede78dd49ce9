#pragma once

#include <QList>
#include <QString>

#include <memory>

// A photo, another file or a folder on the device.
struct DeviceFile {
    enum KindEnum { Folder, Card, Photo, Other } Kind = Other; // Card: a memory card or USB stick
    QString Path;
    QString Name;
    qint64 Changed = 0; // in milliseconds since 1970; unknown for folders
    bool IsOn = false;  // selected

    bool IsFolder() const { return Kind == Folder || Kind == Card; }
};

// The folders in which users look for their photos and other files: those below the home folder, and on
// connected memory cards and USB sticks.
class DeviceFiles {
public:
    using List = QList<std::shared_ptr<DeviceFile>>;

    static QString Home();
    static QString Photos();                     // the user's folder for photos, or else the home folder
    static QString Above(const QString &Folder); // empty for the home folder
    static List In(const QString &Folder,
                   bool OnlyPhotos); // folders first, then the latest files. Thread-safe
};
