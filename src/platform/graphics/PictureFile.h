#pragma once

#include "platform/time/Task.h"

#include <QImage>

// Reads photos and other pictures and rotates them as their metadata says. Use it for all pictures: Qt's
// default limits refuse photos of more than 33 megapixels. Pictures that would need too much memory are
// refused, and the largest ones are read one after another.
class PictureFile {
public:
    static constexpr int largestSide = 4096; // pixels; all graphics chips support this texture size

    // The result is scaled down to the given size. Null if the file isn't a picture or is
    // refused. Thread-safe.
    static QImage read(const QString &path, int longerSide = largestSide);
    static QImage read(const QByteArray &content, int longerSide = largestSide);
    static QImage readInto(const QString &path, int side); // stretched to a square
    static QSize size(const QString &path);                // of the whole picture, without reading it

    // Reads in a background thread: `const QImage photo = co_await PictureFile::readBeside(path);`
    static TaskOf<QImage> readBeside(QString path, int longerSide = largestSide);
};
