#include "platform/graphics/PictureFile.h"

#include "platform/time/Beside.h"

#include <QBuffer>
#include <QFile>
#include <QImageReader>
#include <QSemaphore>
#include <QThreadPool>

// libjpeg keeps progressive pictures whole in memory while it reads them, up to 6 bytes for each pixel,
// whatever size is asked for. It refuses those that need more than this. The environment must be changed
// before there are threads.
[[maybe_unused]] static const bool s_limited = qputenv("JPEGMEM", "512m");

// Several large pictures at once could need too much memory. Photos of most phones have 12 megapixels, of
// which three may be read at the same time, and the largest ones are read alone.
static QSemaphoreReleaser turnFor(QSize size)
{
    constexpr qint64 large = 10, most = 40; // megapixels
    static QSemaphore turns(most);
    const qint64 pixels = qint64(size.width()) * size.height() / 1'000'000;
    if (pixels < large)
        return {};
    const int share = int(std::min(pixels, most));
    // The pool must not be full of waiting threads, because Qt also scales pictures there.
    QThreadPool::globalInstance()->releaseThread();
    turns.acquire(share);
    QThreadPool::globalInstance()->reserveThread();
    return QSemaphoreReleaser(turns, share);
}

static QImage readFrom(QIODevice &device, int longerSide,
                       Qt::AspectRatioMode proportions = Qt::KeepAspectRatio)
{
    QImageReader reader(&device);
    reader.setDecideFormatFromContent(true); // extensions may be wrong
    reader.setAutoTransform(true);
    const QSize size = reader.size(), most(longerSide, longerSide);
    if (size.width() > longerSide || size.height() > longerSide)
        reader.setScaledSize(size.scaled(most, proportions).expandedTo({1, 1}));
    const auto turn = turnFor(size);
    return reader.read();
}

QImage PictureFile::read(const QString &path, int longerSide)
{
    QFile file(path);
    return file.open(QFile::ReadOnly) ? readFrom(file, longerSide) : QImage();
}

QImage PictureFile::readInto(const QString &path, int side)
{
    QFile file(path);
    return file.open(QFile::ReadOnly) ? readFrom(file, side, Qt::IgnoreAspectRatio) : QImage();
}

QSize PictureFile::size(const QString &path)
{
    QImageReader reader(path);
    reader.setDecideFormatFromContent(true);
    const QSize size = reader.size();
    return reader.transformation() & QImageIOHandler::TransformationRotate90 ? size.transposed() : size;
}

QImage PictureFile::read(const QByteArray &content, int longerSide)
{
    QBuffer buffer;
    buffer.setData(content);
    return buffer.open(QBuffer::ReadOnly) ? readFrom(buffer, longerSide) : QImage();
}

TaskOf<QImage> PictureFile::readBeside(QString path, int longerSide)
{
    return beside([=] { return read(path, longerSide); });
}
