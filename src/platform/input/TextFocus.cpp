#include "input/TextFocus.h"

#include "input/CanvasGroup.h"
#include "tree/Node.h"
#include "tree/Stage.h"

#include <QGuiApplication>
#include <QInputMethod>
#include <QQuickWindow>

namespace {

bool placing = false;

bool isField(const QQuickItem *item) { return item && item->flags() & QQuickItem::ItemAcceptsInputMethod; }

void endEdit(QQuickItem *field)
{
    QGuiApplication::inputMethod()->commit();
    // Without an input method nobody commits, and the word being composed would be lost.
    if (const QString composed = field->property("preeditText").toString(); !composed.isEmpty()) {
        QInputMethodEvent event;
        event.setCommitString(composed);
        QCoreApplication::sendEvent(field, &event);
    }
    field->setFocus(false);
}

void placeCursor(QPointF point)
{
    QQuickWindow *window = Stage::window();
    placing = true;
    for (const auto type : {QEvent::MouseButtonPress, QEvent::MouseButtonRelease}) {
        const bool pressed = type == QEvent::MouseButtonPress;
        QMouseEvent event(type, point, window->mapToGlobal(point), Qt::LeftButton,
                          pressed ? Qt::LeftButton : Qt::NoButton, Qt::NoModifier);
        QCoreApplication::sendEvent(window, &event);
    }
    placing = false;
}

} // namespace

void TextFocus::follow(const Hit &tap, QPointF point)
{
    QQuickItem *edited = Stage::window()->activeFocusItem();
    if (isField(edited) && edited != tap.graphic)
        endEdit(edited);
    if (isField(tap.graphic) && CanvasGroup::allowsInput(tap.node)) {
        tap.graphic->forceActiveFocus();
        placeCursor(point);
    }
}

bool TextFocus::placingCursor() { return placing; }
