/*
 * Draws a circular section of a picture as textured triangles in Qt's scene graph. The setters
 * store the state and request a repaint; updatePaintNode then computes all vertices again, but
 * makes a texture only for a new picture or a new node. shown() does the reverse calculation of
 * the vertices' texture coordinates, so that callers can place marks that fit the drawn map.
 */
#include "viewer/controls/RoundMap.h"

#include <QQuickWindow>
#include <QSGGeometryNode>
#include <QSGTextureMaterial>
#include <QTransform>
#include <QtMath>

namespace {

// One corner every 5 degrees.
constexpr int corners = 72;

struct MapNode : QSGGeometryNode {
    MapNode() : geometry(QSGGeometry::defaultAttributes_TexturedPoint2D(), corners * 3)
    {
        geometry.setDrawingMode(QSGGeometry::DrawTriangles);
        // The flags OwnsGeometry and OwnsMaterial stay unset, because both are members and are
        // destroyed with the node.
        setGeometry(&geometry);
        setMaterial(&material);
        material.setFiltering(QSGTexture::Linear);
        material.setMipmapFiltering(QSGTexture::Linear);
    }

    QSGGeometry geometry;
    QSGTextureMaterial material;
    std::unique_ptr<QSGTexture> texture;
};

} // namespace

// Without this flag Qt doesn't call updatePaintNode.
RoundMap::RoundMap(QQuickItem *parent) : QQuickItem(parent) { setFlag(ItemHasContents); }

void RoundMap::setPicture(const QImage &picture)
{
    // The key identifies the image's contents, so setting the same picture again costs no new
    // texture.
    if (picture.cacheKey() == m_picture.cacheKey())
        return;
    m_picture = picture;
    m_isNew = true;
    update();
}

void RoundMap::setView(QPointF middle, QSizeF size, double turn)
{
    if (middle == m_middle && size == m_size && turn == m_turn)
        return;
    m_middle = middle;
    m_size = size;
    m_turn = turn;
    update();
}

std::optional<QPointF> RoundMap::shown(QPointF point) const
{
    // The y difference is reversed because y is up in the picture and down in the item. With
    // middle (0.5, 0.5) and size 400 x 400, the point (0.75, 0.5) is (100, 0) away; a turn of 90
    // degrees makes that (0, 100), below the middle.
    const QPointF away((point.x() - m_middle.x()) * m_size.width(),
                       (m_middle.y() - point.y()) * m_size.height());
    const QPointF turned = QTransform().rotate(m_turn).map(away);
    if (std::hypot(turned.x(), turned.y()) > width() / 2)
        return std::nullopt;
    return turned + QPointF(width(), height()) / 2;
}

void RoundMap::geometryChange(const QRectF &now, const QRectF &before)
{
    QQuickItem::geometryChange(now, before);
    update();
}

QSGNode *RoundMap::updatePaintNode(QSGNode *old, UpdatePaintNodeData *)
{
    auto *node = static_cast<MapNode *>(old);
    if (m_picture.isNull() || width() <= 0) {
        delete node;
        return nullptr;
    }
    // The node is also missing after the item had no width for a while. It then needs a texture
    // although the picture is the same.
    const bool isNew = std::exchange(m_isNew, false) || !node;
    if (!node)
        node = new MapNode;
    if (isNew) {
        node->texture.reset(window()->createTextureFromImage(
            m_picture, QQuickWindow::CreateTextureOptions(QQuickWindow::TextureHasAlphaChannel) |
                           QQuickWindow::TextureHasMipmaps));
        node->material.setTexture(node->texture.get());
        node->markDirty(QSGNode::DirtyMaterial);
    }
    const double radius = width() / 2;
    // Goes from the item to the picture, so it turns in the opposite direction to shown().
    const QTransform back = QTransform().rotate(-m_turn);
    QSGGeometry::TexturedPoint2D *vertex = node->geometry.vertexDataAsTexturedPoint2D();
    const auto put = [&](QPointF away) {
        // The texture's y starts at the top, hence 1 - y: with a middle of (0.5, 0.25) the centre
        // of the circle gets (0.5, 0.75).
        const QPointF onMap = back.map(away);
        (vertex++)->set(float(radius + away.x()), float(radius + away.y()),
                        float(m_middle.x() + onMap.x() / m_size.width()),
                        float(1 - m_middle.y() + onMap.y() / m_size.height()));
    };
    const auto rim = [=](int corner) {
        const double angle = 2 * M_PI * corner / corners;
        return QPointF(std::cos(angle), std::sin(angle)) * radius;
    };
    for (int corner = 0; corner < corners; ++corner) {
        put({});
        put(rim(corner));
        // The last corner + 1 is 72, a full turn, which closes the circle.
        put(rim(corner + 1));
    }
    node->markDirty(QSGNode::DirtyGeometry);
    return node;
}
