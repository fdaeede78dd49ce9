#pragma once

#include <QByteArray>
#include <QString>

// A new photo for existing records. It is saved once, in a file that all its entries in the outbox share: see
// WaitingPhotos::pathOf().
class NewPhoto {
public:
    // Throws a std::runtime_error if the file can't be saved. Without bytes there is no photo.
    explicit NewPhoto(const QByteArray &bytes = {});

    const QString name; // the digest of the photo; empty if there is none
};
