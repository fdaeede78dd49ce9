/*
 * Keeps the state of a 3D view on the GUI side and hands it to Painter. Each advance() bakes cells
 * for a few milliseconds, moves the highlight phase on and asks for a repaint when something
 * differs from what was shown last. Baked cells, pictures and the phase wait in members until
 * Painter::synchronize() collects them.
 */
#include "viewer/render/ModelView.h"

#include "platform/device/Device.h"
#include "platform/time/Clock.h"
#include "platform/tree/Node.h"
#include "platform/tree/Stage.h"
#include "viewer/render/Painter.h"

#include <QQuickWindow>
#include <QtMath>

ModelView::ModelView(QQuickItem *parent) : QQuickFramebufferObject(parent)
{
    setTextureFollowsItemSize(false);
    setMirrorVertically(true);
}

QQuickFramebufferObject::Renderer *ModelView::createRenderer() const { return new Painter; }

void ModelView::setPictures(QList<QImage> pictures)
{
    m_pictures = std::move(pictures);
    m_picturesChanged = true;
    update();
}

// Nobody can see the highlights while the app is paused.
bool ModelView::busy() const { return (model.glows() && !Device::paused()) || model.dirty(); }

void ModelView::advance()
{
    constexpr double budget = 4; // milliseconds per frame
    constexpr float pace = 5;    // radians a second
    scenery.camera.size = size();
    for (BakedCell &cell : model.bake(budget))
        m_arrived.push_back(std::move(cell));
    // Wrapped at 2 pi, so that the float keeps its precision as the time grows.
    if (model.glows())
        m_phase = float(std::fmod(Clock::time() * pace, 2 * M_PI));
    if (!m_arrived.empty() || model.glows() || model.changed() || scenery != m_shown) {
        m_shown = scenery;
        update();
    }
}

QSize ModelView::pixels() const
{
    const double ratio = Stage::root()->scale() * window()->effectiveDevicePixelRatio();
    // At least 1 x 1, because Painter::synchronize() takes an empty size for a new painter.
    return (size() * ratio).toSize().expandedTo({1, 1});
}

void ModelView::geometryChange(const QRectF &now, const QRectF &before)
{
    QQuickFramebufferObject::geometryChange(now, before);
    scenery.camera.size = now.size();
    update();
}
