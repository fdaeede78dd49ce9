/*
 * Keeps a canvas that lies directly below the stage root as large as the stage. Creation and a new
 * parent both lead to onParentChange, which subscribes to the size of the stage and calls fit.
 */
#include "platform/rect/Canvas.h"

#include "platform/rect/CanvasScaler.h"
#include "platform/tree/Node.h"
#include "platform/tree/Stage.h"

void Canvas::setSortingOrder(int order)
{
    m_sortingOrder = order;
    if (node())
        node()->setZ(order);
}

void Canvas::onCreate()
{
    node()->setZ(m_sortingOrder);
    onParentChange();
}

void Canvas::onParentChange()
{
    const Node *parent = node()->parentNode();
    if (!parent || parent != Stage::root())
        return;
    // Unique, since a return to the same parent would otherwise run fit twice per change.
    connect(parent, &QQuickItem::widthChanged, this, &Canvas::fit, Qt::UniqueConnection);
    connect(parent, &QQuickItem::heightChanged, this, &Canvas::fit, Qt::UniqueConnection);
    fit();
}

void Canvas::fit()
{
    const Node *stage = node()->parentNode();
    if (!stage || stage != Stage::root())
        return;
    const auto *scaler = node()->component<CanvasScaler>();
    const double factor = scaler ? scaler->pixelsPerUnit() : 1;
    const QPointF size(stage->width(), stage->height());
    // With a factor of 2, an 800 pixel stage gives 400 units, scaled back to 800.
    node()->setRectangle({}, {}, {0.5, 0.5}, size / 2, size / factor);
    node()->setLocalScale({float(factor), float(factor), 1});
}
