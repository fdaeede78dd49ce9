/*
 * Reads pictures from files or bytes, and stores a picture with its thumbnail. The readers end in
 * ReadTexture2DFromByteArray, which settles the pixel format and the fallback picture.
 * ToVYTexture2D saves the full picture, shrinks the same object through CalculateNewTextureSize
 * and VYResize, and saves it again as the thumbnail.
 */
#include "planned/core/Textures.h"

#include "core/tools/mPath.h"
#include "planned/core/TextureScale.h"
#include "platform/data/WholeFile.h"
#include "platform/graphics/PictureFile.h"

#include <QBuffer>
#include <QDir>
#include <QFileInfo>
#include <QStandardPaths>

#include <stdexcept>

void Tovrin::Utility::VYResize(QImage &texture, int width, int height)
{
    TextureScale::ThreadedScale(texture, width, height, true);
}

QSize Tovrin::Utility::CalculateNewTextureSize(int width, int height, int size)
{
    // The shorter side is at least one pixel.
    const auto shorter = [size](qint64 side, qint64 longer) {
        // 4000 x 3000 with size 200 gives 3000 * 200 / 4000 = 150. For 10000 x 10 the division
        // gives 0, which is raised to 1. The 64-bit side prevents overflow.
        return std::max(1, int(side * size / longer));
    };
    return width < height ? QSize(shorter(width, height), size) : QSize(size, shorter(height, width));
}

QImage Tovrin::Utility::ReadTexture2DFromFile(const QString &path)
{
    const QString extension = QFileInfo(path).suffix().toLower();
    if (extension != "jpg" && extension != "png")
        return {};
    const auto bytes = WholeFile::read(path);
    // A file that can't be read gives a null picture, but one that can't be decoded gives the
    // blank one.
    return bytes ? ReadTexture2DFromByteArray(*bytes) : QImage();
}

QImage Tovrin::Utility::ReadTexture2DFromByteArray(const QByteArray &bytes)
{
    QImage texture = PictureFile::read(bytes);
    if (texture.isNull()) {
        texture = QImage(2, 2, QImage::Format_ARGB32);
        texture.fill(Qt::transparent);
    }
    return texture.convertToFormat(QImage::Format_ARGB32);
}

QImage Tovrin::Utility::VYTexture2D::GetTexture2D(const QString &path)
{
    return ReadTexture2DFromByteArray(WholeFile::read(path).value_or(QByteArray()));
}

QString Tovrin::Utility::VYTexture2D::ToString() const
{
    return "ThumbPath:" + ThumbPath + ", TexturePath:" + TexturePath;
}

static void savePng(const QImage &texture, const QString &path)
{
    QBuffer encoded;
    // Encoding in memory first means that a failure there leaves the file untouched.
    if (!texture.save(&encoded, "PNG") || !WholeFile::write(path, encoded.data()))
        throw std::runtime_error(path.toStdString() + " can't be saved");
}

Tovrin::Utility::VYTexture2D Tovrin::Utility::ToVYTexture2D(QImage &texture, const QString &fileName,
                                                            int thumbSize)
{
    const QString folder = QStandardPaths::writableLocation(QStandardPaths::CacheLocation);
    QDir().mkpath(folder);
    const QFileInfo name(fileName);
    // "a.b.jpg" becomes "a.b_thumb.jpg". The suffix is kept although the content is PNG.
    const QString thumb = name.completeBaseName() + "_thumb." + name.suffix();
    const VYTexture2D stored{{}, mPath::Combine(folder, thumb), mPath::Combine(folder, name.fileName())};

    // Has to come before VYResize, which overwrites the full-size pixels. A null texture can't be
    // encoded, so it throws here, before its zero sides are used as divisors.
    savePng(texture, stored.TexturePath);
    const QSize size = CalculateNewTextureSize(texture.width(), texture.height(), thumbSize);
    VYResize(texture, size.width(), size.height());
    savePng(texture, stored.ThumbPath);
    return stored;
}
