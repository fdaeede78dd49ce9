#include "platform/graphics/PictureFile.h"

#include "platform/time/Beside.h"

#include <QBuffer>
#include <QFile>
#include <QImageReader>

static QImage readFrom(QIODevice &device, int longerSide,
                       Qt::AspectRatioMode proportions = Qt::KeepAspectRatio)
{
    QImageReader reader(&device);
    reader.setDecideFormatFromContent(true); // extensions may be wrong
    reader.setAutoTransform(true);
    const QSize size = reader.size(), most(longerSide, longerSide);
    if (size.width() > longerSide || size.height() > longerSide)
        reader.setScaledSize(size.scaled(most, proportions).expandedTo({1, 1}));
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
