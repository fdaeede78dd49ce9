/*
 * Turns lines into triangles for Qt's scene graph. show() stores the lines and asks for a repaint;
 * updatePaintNode() then keeps one child node for each line, in the same order, and hands it the
 * line with the scale from picture to item. A node whose line or scale changed builds a Mesh and
 * takes its geometry. Resizing the item takes the same path, because the scale follows its width.
 */
#include "platform/graphics/PolylineView.h"

#include <QSGGeometryNode>
#include <QSGVertexColorMaterial>

#include <numbers>

namespace {

// The triangles of a line: a band along its points, and a disc at its ends and sharp corners. The edge is one
// pixel wide and fades out.
class Mesh {
public:
    Mesh(const Polyline &line, double scale) : m_color(line.color), m_half(line.thickness * scale / 2)
    {
        // `before` is the unit normal of the last stretch and null until there is one, so a single
        // point becomes one disc and a line without points an empty mesh.
        QPointF last, before;
        for (qsizetype i = 0; i < line.points.size(); ++i) {
            const QPointF point = line.points[i] * scale;
            if (i == 0) {
                disc(point);
            } else if (const QPointF way = point - last; !way.isNull()) {
                const QPointF side = QPointF(-way.y(), way.x()) / std::hypot(way.x(), way.y());
                turn(last, before, side);
                before = side;
            } else {
                // A repeated point has no direction, and its side would divide by zero.
                continue;
            }
            last = point;
        }
        if (!before.isNull()) {
            band(last, before, true);
            disc(last);
        }
    }

    QSGGeometry *geometry() const
    {
        auto *geometry =
            new QSGGeometry(QSGGeometry::defaultAttributes_ColoredPoint2D(), int(m_points.size()),
                            int(m_corners.size()), QSGGeometry::UnsignedIntType);
        // A new QSGGeometry draws strips, but the corners are stored three to a triangle.
        geometry->setDrawingMode(QSGGeometry::DrawTriangles);
        std::ranges::copy(m_points, geometry->vertexDataAsColoredPoint2D());
        std::ranges::copy(m_corners, geometry->indexDataAsUInt());
        return geometry;
    }

private:
    static constexpr int rim = 24;       // points around a disc
    static constexpr double sharp = 0.8; // cosine of the angle

    quint32 add(QPointF place, bool solid)
    {
        QSGGeometry::ColoredPoint2D point;
        if (solid)
            point.set(float(place.x()), float(place.y()), uchar(m_color.red()), uchar(m_color.green()),
                      uchar(m_color.blue()), 255);
        else
            point.set(float(place.x()), float(place.y()), 0, 0, 0, 0);
        m_points.push_back(point);
        return quint32(m_points.size() - 1);
    }
    void triangle(quint32 a, quint32 b, quint32 c) { m_corners.insert(m_corners.end(), {a, b, c}); }
    void square(quint32 a, quint32 b, quint32 c, quint32 d)
    {
        triangle(a, b, c);
        triangle(b, c, d);
    }
    // Half the width of the opaque core. With m_half at 2, the core ends at 1.5 and the fade at
    // 2.5. Lines thinner than a pixel have a core without width and consist of the fade.
    double solid() const { return std::max(m_half - 0.5, 0.0); }

    // Adds a corner to the band.
    void turn(QPointF point, QPointF before, QPointF side)
    {
        const double cosine = QPointF::dotProduct(before, side);
        if (before.isNull()) {
            band(point, side, false);
        } else if (cosine > sharp) {
            // The sum divided by 1 + cosine reaches exactly 1 along both normals, so neither
            // stretch gets thinner at the corner. At a cosine of 0.9 it is about 1.026 long.
            band(point, (before + side) / (1 + cosine), true);
        } else {
            // The shared edge of a sharper corner would stick out too far, so the band ends here,
            // a disc fills the outer gap and a new band begins.
            band(point, before, true);
            disc(point);
            band(point, side, false);
        }
    }

    // Adds four vertices across the line, and connects them with the previous four if `joined`.
    void band(QPointF point, QPointF side, bool joined)
    {
        const double out = m_half + 0.5, in = solid();
        const quint32 first = add(point + side * out, false);
        add(point + side * in, true);
        add(point - side * in, true);
        add(point - side * out, false);
        // Makes three strips from the four pairs of vertices: fade, core, fade.
        for (quint32 i = 0; joined && i < 3; ++i)
            square(m_across + i, m_across + i + 1, first + i, first + i + 1);
        m_across = first;
    }

    void disc(QPointF centre)
    {
        const quint32 middle = add(centre, true);
        // Includes rim itself: the last pair lies on the first and closes the circle. A step adds
        // two vertices, so in - 2 and out - 2 are the previous pair.
        for (int i = 0; i <= rim; ++i) {
            const double angle = 2 * std::numbers::pi * i / rim;
            const QPointF direction(std::cos(angle), std::sin(angle));
            const quint32 in = add(centre + direction * solid(), true);
            const quint32 out = add(centre + direction * (m_half + 0.5), false);
            if (i == 0)
                continue;
            triangle(middle, in - 2, in);
            square(in - 2, out - 2, in, out);
        }
    }

    QColor m_color;
    double m_half;
    quint32 m_across = 0; // index of the last four vertices
    std::vector<QSGGeometry::ColoredPoint2D> m_points;
    std::vector<quint32> m_corners;
};

// The geometry of one line, rebuilt only when the line changes.
class LineNode : public QSGGeometryNode {
public:
    LineNode()
    {
        setMaterial(new QSGVertexColorMaterial);
        setFlags(OwnsMaterial | OwnsGeometry | OwnedByParent);
    }
    void show(const Polyline &line, double scale)
    {
        // Without the check of geometry(), a new node would stay empty if its first line and scale
        // equalled the defaults.
        if (geometry() && line == m_line && scale == m_scale)
            return;
        m_line = line;
        m_scale = scale;
        setGeometry(Mesh(line, scale).geometry());
    }

private:
    Polyline m_line;
    double m_scale = 0;
};

} // namespace

PolylineView::PolylineView(QQuickItem *parent) : QQuickItem(parent)
{
    setFlag(ItemHasContents);
    setClip(true);
}

void PolylineView::show(const QList<Polyline> &lines, QSize picture)
{
    m_lines = lines;
    m_picture = picture;
    update();
}

void PolylineView::geometryChange(const QRectF &now, const QRectF &before)
{
    QQuickItem::geometryChange(now, before);
    update();
}

QSGNode *PolylineView::updatePaintNode(QSGNode *old, UpdatePaintNodeData *)
{
    QSGNode *all = old ? old : new QSGNode;
    while (all->childCount() > m_lines.size())
        delete all->lastChild();
    while (all->childCount() < m_lines.size())
        all->appendChildNode(new LineNode);
    QSGNode *node = all->firstChild();
    for (const Polyline &line : std::as_const(m_lines)) {
        // An item 500 wide over a picture 2000 wide gives 0.25, so a thickness of 8 is drawn 2
        // wide. max() keeps the divisor positive while no picture size is set.
        static_cast<LineNode *>(node)->show(line, width() / std::max(m_picture.width(), 1));
        node = node->nextSibling();
    }
    return all;
}
