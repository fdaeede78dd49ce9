#pragma once

#include <QList>
#include <QString>

#include <memory>

// A photo, another file or a folder on the device.
struct DeviceFile {
    enum Kind { Folder, Card, Photo, Other }; // a card is a memory card or USB stick
    Kind kind = Other;
    QString path;
    QString name;
    qint64 changed = 0;      // in milliseconds since 1970; unknown for folders
    bool isSelected = false; // by the user

    bool isFolder() const { return kind == Folder || kind == Card; }
};

// The folders in which users look for their photos and other files: those below the home folder, and on
// connected memory cards and USB sticks.
class DeviceFiles {
public:
    using List = QList<std::shared_ptr<DeviceFile>>;

    static QString home();
    static QString photos();                     // the user's folder for photos, or else the home folder
    static QString above(const QString &folder); // where the user gets when they leave it
    // Folders first, then the latest files. Thread-safe.
    static List in(const QString &folder, bool onlyPhotos);
};
