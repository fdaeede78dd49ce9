#pragma once

#include "Finger.h"
#include "platform/device/Screen.h"
#include "platform/input/Control.h"
#include "platform/input/HitTest.h"
#include "platform/input/ScrollView.h"

// The names of buttons and toggles that a finger can't reach, because they are covered or not entirely on the
// screen. What can be scrolled is left out.
inline QStringList outOfReach(const Node *sheet)
{
    const QRectF screen{QPointF(), QSizeF(Screen::size())};
    QStringList names;
    for (const Control *control : sheet->componentsBelow<Control>()) {
        const Node *node = control->node();
        if (!node->isVisible() || !control->interactable() || node->objectName() == "Backdrop" ||
            node->componentAbove<ScrollView>())
            continue;
        const QRectF place = node->mapRectToItem(Stage::root(), node->boundingRect());
        const Node *hit = Hit::at(node->mapToScene(node->boundingRect().center())).node;
        while (hit && hit != node)
            hit = hit->parentNode();
        if (!hit || !screen.adjusted(-1, -1, 1, 1).contains(place))
            names << node->objectName();
    }
    return names;
}
