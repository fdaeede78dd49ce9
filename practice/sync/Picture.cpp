/*
 * Makes a plain JPEG in a single colour, with the hue taken from the seed and the saturation from
 * the length of the subject.
 */
#include "sync/Picture.h"

#include <QBuffer>
#include <QImage>
#include <QPainter>

QByteArray Picture::draw(const QString &subject, size_t seed)
{
    QImage image(640, 480, QImage::Format_RGB32);
    // The seed wraps around the colour circle: 725 gives hue 5.
    image.fill(QColor::fromHsv(int(seed % 360), 60 + int(subject.size()) * 5, 180));
    QByteArray bytes;
    QBuffer buffer(&bytes);
    image.save(&buffer, "JPG", 80);
    return bytes;
}
