#pragma once

#include "platform/time/Task.h"

#include <QImage>

// Reads photos and other pictures from files, upright as the camera was held. The one way to do it, as Qt by
// itself refuses photos of more than 33 megapixels.
class PictureFile {
public:
    static constexpr int largestSide = 4096; // what every graphics chip takes

    // No larger than asked for; null if it is no picture. Any thread may call these.
    static QImage read(const QString &path, int longerSide = largestSide);
    static QImage read(const QByteArray &content, int longerSide = largestSide);
    static QImage readInto(const QString &path, int side); // a square, into which it is squeezed

    // The same while frames go on: `const QImage photo = co_await PictureFile::readBeside(path);`
    static TaskOf<QImage> readBeside(QString path, int longerSide = largestSide);
};
