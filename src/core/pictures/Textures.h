#pragma once

#include <QImage>

namespace Tovrin::Utility {

// Scales a photo in place.
void VYResize(QImage &texture, int width, int height);

// The longer side gets the size, the shorter one follows.
QSize CalculateNewTextureSize(int width, int height, int size);

// Pictures are read upright and with 32 bits a pixel. What can't be decoded is a small blank one.
QImage ReadTexture2DFromFile(const QString &path); // none unless it is a .jpg or .png
QImage ReadTexture2DFromByteArray(const QByteArray &bytes);

inline QImage Clone(const QImage &texture) { return texture.copy(); }

// A picture that was stored with a small one beside it.
struct VYTexture2D {
    QString Text;
    QString ThumbPath;
    QString TexturePath;

    QImage GetTexture2D() const { return GetTexture2D(TexturePath); }
    static QImage GetTexture2D(const QString &path);
    QImage GetThumb() const { return GetTexture2D(ThumbPath); }
    QString ToString() const;
};

// Stores both as PNG in the device's folder for temporary files, or raises an error. The texture is left as
// small as the thumbnail.
VYTexture2D ToVYTexture2D(QImage &texture, const QString &fileName, int thumbSize);

} // namespace Tovrin::Utility
