/*
 * Looks up the materials of building parts and draws their pictures. The list is read once from
 * packaged JSON, and both the lookup by name and the drawing search it. Pictures are painted in
 * code from the material's colour, with a pattern chosen by words in the picture's name, and
 * returned as PNG.
 */
#include "practice/model/Surface.h"

#include "practice/PackagedJson.h"

#include "platform/data/Reflect.h"

#include <QBuffer>
#include <QPainter>

#include <random>
#include <stdexcept>

REFLECT(Surface)

namespace {

constexpr int side = 256; // pixels; the picture can be tiled

void tiles(QPainter &painter, const QColor &color, int columns, int rows)
{
    // The fixed seed gives the same picture each time.
    std::mt19937 random(3);
    painter.fillRect(0, 0, side, side, color.darker(122));
    const int width = side / columns, height = side / rows;
    for (int row = 0; row < rows; ++row) {
        // The darker background shows through as joints. One pixel is left free on each side of a
        // tile, so joints are two pixels wide, also where the picture repeats.
        for (int column = 0; column < columns; ++column)
            painter.fillRect(column * width + 1, row * height + 1, width - 2, height - 2,
                             color.lighter(100 + int(random() % 5)));
    }
}

void boards(QPainter &painter, const QColor &color)
{
    constexpr int count = 8, width = side / count;
    std::mt19937 random(5);
    for (int board = 0; board < count; ++board) {
        const QColor wood = color.lighter(96 + int(random() % 14));
        painter.fillRect(0, board * width, side, width, wood);
        // Grain lines fall on rows 3 to 29 of the 32 in a board, clear of the seam at row 0.
        for (int grain = 0; grain < 5; ++grain)
            painter.fillRect(0, board * width + 3 + int(random() % (width - 5)), side, 1, wood.darker(107));
        painter.fillRect(0, board * width, side, 1, color.darker(135));
        painter.fillRect(int(random() % side), board * width, 1, width, color.darker(135));
    }
}

void notice(QPainter &painter, const QColor &color)
{
    painter.fillRect(0, 0, side, side, color);
    QFont font("Noto Sans CJK TC");
    font.setPixelSize(side / 3);
    font.setBold(true);
    painter.setFont(font);
    painter.drawText(QRect(0, 0, side, side), Qt::AlignCenter, "請戴\n耳罩");
}

} // namespace

const QList<Surface> &Surface::all()
{
    // The list lives until the program ends, so references from of() stay valid.
    static const auto materials = readPackaged<QList<Surface>>("model/materials.json");
    return materials;
}

const Surface &Surface::of(const QString &name)
{
    const auto found = std::ranges::find(all(), name, &Surface::name);
    if (found == all().end())
        throw std::out_of_range("no material " + name.toStdString());
    return *found;
}

QByteArray Surface::draw(const QString &picture)
{
    const auto found = std::ranges::find(all(), picture, &Surface::picture);
    // Plain materials have an empty picture, so an empty name would otherwise match one of them.
    if (picture.isEmpty() || found == all().end())
        return {};
    // The colour must have three numbers separated by commas. If materials share a picture, the
    // first one gives the colour.
    const QStringList rgb = found->color.split(',');
    const QColor color(rgb[0].toInt(), rgb[1].toInt(), rgb[2].toInt());
    // The pixels start uninitialised, so each pattern has to cover the whole square. The inner
    // block ends the painter before the image is saved.
    QImage image(side, side, QImage::Format_RGB32);
    {
        QPainter painter(&image);
        if (picture.contains("wood"))
            boards(painter, color);
        else if (picture.contains("notice"))
            notice(painter, color);
        else if (picture.contains("facade"))
            tiles(painter, color, 4, 16);
        else
            tiles(painter, color, 2, 2);
    }
    QByteArray bytes;
    QBuffer buffer(&bytes);
    image.save(&buffer, "PNG");
    return bytes;
}
