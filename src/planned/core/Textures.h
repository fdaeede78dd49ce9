#pragma once

#include <QImage>

namespace Tovrin::Utility {

// Scales a photo in place.
void VYResize(QImage &texture, int width, int height);

// Scales the longer side to `size` and keeps the aspect ratio.
QSize CalculateNewTextureSize(int width, int height, int size);

// Pictures are rotated as their metadata says and have 32 bits per pixel. If decoding fails, the result is a
// small blank picture.
QImage ReadTexture2DFromFile(const QString &path); // null unless the file is a .jpg or .png
QImage ReadTexture2DFromByteArray(const QByteArray &bytes);

inline QImage Clone(const QImage &texture) { return texture.copy(); }

// A stored picture and its thumbnail.
struct VYTexture2D {
    QString Text;
    QString ThumbPath;
    QString TexturePath;

    QImage GetTexture2D() const { return GetTexture2D(TexturePath); }
    static QImage GetTexture2D(const QString &path);
    QImage GetThumb() const { return GetTexture2D(ThumbPath); }
    QString ToString() const;
};

// Stores a picture and its thumbnail as PNG in the app's cache folder. Throws if that fails. Leaves the
// texture scaled to the size of the thumbnail.
VYTexture2D ToVYTexture2D(QImage &texture, const QString &fileName, int thumbSize);

} // namespace Tovrin::Utility
