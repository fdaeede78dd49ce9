/*
 * Colours the ripple and lets its circle, the first child of the node, grow from the touched
 * point.
 */
#include "bimkit/kit/ui_highlight.h"

#include "platform/tree/Graphics.h"
#include "platform/tree/Node.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Tweens.h"

using namespace ui_corvane;

Node *ui_highlight::circle() const { return node()->children().constFirst(); }
void ui_highlight::SetColor0(const QColor &color) { Graphics::setColor(node(), color); }
void ui_highlight::SetColor1(const QColor &color) { Graphics::setColor(circle(), color); }
void ui_highlight::DestroySelf() { node()->destroyNow(); }

void ui_highlight::PlayAnim(QPointF position)
{
    const Node *stage = Stage::root();
    // Items count y downwards: on a stage 1080 high, y = 100 becomes 980 before it is mapped.
    const QPointF here = node()->mapFromItem(stage, {position.x(), stage->height() - position.y()});
    circle()->setAnchoredPosition({here.x(), -here.y()});
    // Starts from nothing, also if an earlier ripple has left the circle large.
    circle()->setLocalScale({0, 0, 1});
    Tweens::scale(circle(), 15, {.seconds = 0.3, .ease = QEasingCurve::InCubic});
}
