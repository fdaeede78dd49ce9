/*
 * Paints a plan in metres onto an image and returns it as PNG bytes. The painter is scaled once,
 * so sizes and pen widths are in metres everywhere except in the text. Floors are painted first,
 * walls with their openings over them and names last, so later layers stay visible. Every position
 * goes through a function that negates y, because the plan's far side belongs at the top.
 */
#include "practice/model/PlanPicture.h"

#include <QBuffer>
#include <QGuiApplication>
#include <QPainter>
#include <QPainterPath>

namespace {

using Room = Plan::Room;
using Opening = Plan::Opening;

const QColor ink(44, 56, 68);

// The far side of the plan is at the top, but y points down for QPainter.
QPointF turned(const QPointF &point) { return {point.x(), -point.y()}; }

QRectF rectangle(const Room &room)
{
    // The far left corner becomes the top left one once y is negated, which keeps the height
    // positive.
    return QRectF(turned({room.left(), room.far()}), QSizeF(room.width(), room.depth()));
}

void fillRoom(QPainter &painter, const Room &room)
{
    static const QMap<QString, QColor> floors{{"地磚", {226, 238, 246, 120}},
                                              {"木地板", {250, 236, 214, 130}},
                                              {"草地", {206, 228, 190, 150}},
                                              {"鋪面", {230, 230, 226, 120}}};
    // The fourth number of a colour is its opacity. Floors without an entry get a pale grey.
    painter.fillRect(rectangle(room), floors.value(room.floor, QColor(240, 242, 244, 90)));
    painter.setPen(QPen(QColor(110, 124, 138), 0.03));
    const QRectF area = rectangle(room);
    if (room.is("Lift") || room.is("Shaft")) {
        painter.drawLine(area.topLeft(), area.bottomRight());
        painter.drawLine(area.topRight(), area.bottomLeft());
    }
    // Marks the treads, leaving 1.2 m free for the landing at each end. These measures match those
    // of the stairs in Rooms.cpp.
    for (double y = 1.2; room.is("Stairs") && y < room.depth() - 1.2; y += 0.28)
        painter.drawLine(QPointF(area.left(), area.top() + y), QPointF(area.right(), area.top() + y));
}

void drawOpening(QPainter &painter, const Plan::Wall &wall, const Opening &opening)
{
    const QPointF from = turned(wall.point(opening.from)), to = turned(wall.point(opening.to));
    painter.setPen(QPen(ink, 0.05));
    if (opening.kind == Opening::Window || opening.kind == Opening::Lift) {
        // Windows and lift doors are two parallel lines, 7 cm to either side of the wall's line. A
        // gate matches neither branch and remains a plain gap.
        const QPointF aside = wall.alongX ? QPointF(0, 0.07) : QPointF(0.07, 0);
        painter.drawLine(from - aside, to - aside);
        painter.drawLine(from + aside, to + aside);
    } else if (opening.kind == Opening::Door) {
        // Draws the open door and the arc of its movement.
        const double width = opening.to - opening.from;
        // The hinge is at the opening's start, which is the centre of this square. Angles are in
        // sixteenths of a degree and run anticlockwise from the right. That quarter joins the
        // closed and the open door for both wall directions, as a closed door points right or up
        // and the open one the other way.
        const QRectF way(from - QPointF(width, width), QSizeF(2 * width, 2 * width));
        painter.drawLine(from, from + (wall.alongX ? QPointF(0, -width) : QPointF(width, 0)));
        painter.drawArc(way, 0, 90 * 16);
    }
}

void drawWall(QPainter &painter, const Plan::Wall &wall)
{
    const bool isThin = wall.kind == Plan::Wall::Railing || wall.kind == Plan::Wall::Glass;
    // Flat caps end a wall exactly at its openings; other caps would extend into them by half the
    // pen's width.
    const QPen pen(ink,
                   isThin                           ? 0.06
                   : wall.kind == Plan::Wall::Outer ? 0.28
                                                    : 0.16,
                   Qt::SolidLine, Qt::FlatCap);
    // The start of the next solid part. It moves behind each opening, so openings must be in
    // ascending order along the wall.
    float from = wall.from;
    const auto solid = [&](float to) {
        // Set again for every part, because drawing an opening changes the pen.
        painter.setPen(pen);
        painter.drawLine(turned(wall.point(from)), turned(wall.point(to)));
    };
    for (const Opening &opening : wall.openings) {
        solid(opening.from);
        drawOpening(painter, wall, opening);
        from = opening.to;
    }
    solid(wall.to);
}

void writeName(QPainter &painter, const Room &room)
{
    // Uses the largest font that fits, horizontally or vertically.
    const bool isNarrow = room.width() < 2 && room.depth() > room.width();
    // At least 1, so that an empty name doesn't divide by zero.
    const double letters = std::max<double>(1, room.name.size());
    // The height of a letter in metres. Four letters in a room 3 m wide and 4 m deep get 0.645 m,
    // which is 18 pixels.
    const double size = std::min({0.85, (isNarrow ? room.depth() : room.width()) * 0.86 / letters,
                                  (isNarrow ? room.width() : room.depth()) * 0.6});
    const double scale = size * PlanPicture::dotsPerMetre;
    QFont font("Noto Sans CJK TC");
    font.setPixelSize(std::max(9, int(scale)));
    font.setWeight(QFont::Medium);
    QStringList lines{room.name};
    // One character per line, so the name runs downwards.
    if (isNarrow)
        lines = room.name.split("", Qt::SkipEmptyParts);
    painter.save();
    painter.translate(turned(room.middle()));
    // Undoes the scale to metres, because the font's size is in whole pixels.
    painter.scale(1.0 / PlanPicture::dotsPerMetre, 1.0 / PlanPicture::dotsPerMetre);
    painter.setFont(font);
    painter.setPen(ink);
    // The rectangle is centred on the middle of the room and far larger than any name needs, so it
    // only serves to centre the text.
    painter.drawText(QRectF(-2000, -2000, 4000, 4000), Qt::AlignCenter, lines.join('\n'));
    painter.restore();
}

} // namespace

QByteArray PlanPicture::draw(const Plan &plan)
{
    QImage image((area.size() * dotsPerMetre).toSize(), QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    {
        // The inner block ends the painter before the image is saved.
        QPainter painter(&image);
        painter.setRenderHint(QPainter::Antialiasing);
        painter.scale(dotsPerMetre, dotsPerMetre);
        // Moves the area's left and far edges to the image's corner: x = -10 and the far edge at
        // 31 both become 0.
        painter.translate(-area.left(), area.bottom());
        for (const Room &room : plan.rooms)
            fillRoom(painter, room);
        for (const Plan::Wall &wall : plan.walls)
            drawWall(painter, wall);
        // Drawing text needs a QGuiApplication.
        for (const Room &room : plan.rooms) {
            // Without a QGuiApplication the picture is still drawn, but has no names.
            if (qobject_cast<QGuiApplication *>(QCoreApplication::instance()) && !room.is("Shaft") &&
                !room.is("Void"))
                writeName(painter, room);
        }
    }
    QByteArray bytes;
    QBuffer buffer(&bytes);
    image.save(&buffer, "PNG");
    return bytes;
}
