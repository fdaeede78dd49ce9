#include "platform/input/TextFocus.h"

#include "platform/input/CanvasGroup.h"
#include "platform/input/InputField.h"
#include "platform/tree/Node.h"
#include "platform/tree/Stage.h"

#include <QGuiApplication>
#include <QInputMethod>
#include <QQuickWindow>

namespace {

bool isField(const QQuickItem *item) { return item && item->flags() & QQuickItem::ItemAcceptsInputMethod; }

// Numbers are selected when their field gets the focus, because people usually replace them.
bool holdsNumber(const QQuickItem *field)
{
    const auto hints = field->property("inputMethodHints").toInt();
    return hints & (Qt::ImhPreferNumbers | Qt::ImhFormattedNumbersOnly);
}

} // namespace

QQuickItem *TextFocus::fieldAt(const Hit &hit)
{
    if (!hit.node || !CanvasGroup::allowsInput(hit.node))
        return nullptr;
    if (isField(hit.graphic))
        return hit.graphic;
    const auto *box = hit.node->component<InputField>();
    return box ? box->element() : nullptr;
}

void TextFocus::follow(QQuickItem *tapped, QPointF point)
{
    // As the user saw it: the keyboard may move the field at once.
    const QPointF place = tapped ? tapped->mapFromScene(point) : QPointF();
    const bool onText = tapped && tapped->contains(place);
    QQuickItem *edited = Stage::window()->activeFocusItem();
    if (isField(edited) && edited != tapped)
        end(edited);
    if (!tapped)
        return;
    if (tapped->hasActiveFocus()) {
        QGuiApplication::inputMethod()->show(); // the user may have closed the keyboard
    } else {
        begin(tapped);
        if (holdsNumber(tapped))
            return;
        // Shows the beginning of a long line again, where the user has tapped a letter.
        if (onText && tapped->inherits("QQuickTextInput"))
            tapped->setProperty("cursorPosition", 0);
    }
    if (!onText)
        return;
    sendMouse(tapped, QEvent::MouseButtonPress, place);
    sendMouse(tapped, QEvent::MouseButtonRelease, place);
}

void TextFocus::begin(QQuickItem *field)
{
    // Plasma's keyboard composes no words for a field that gets the focus with its cursor in front of a text.
    field->setProperty("cursorPosition", field->property("length"));
    field->forceActiveFocus();
    QGuiApplication::inputMethod()->show();
    if (holdsNumber(field))
        QMetaObject::invokeMethod(field, "selectAll");
}

void TextFocus::end(QQuickItem *field)
{
    finishWord(field);
    field->setFocus(false);
}

void TextFocus::finishWord(QQuickItem *field)
{
    const QVariant composed = field->property("preeditText"); // web pages have none
    if (composed.isValid() && composed.toString().isEmpty())
        return;
    const QVariant before = field->property("text");
    if (field->hasActiveFocus()) {
        QGuiApplication::inputMethod()->commit();
        QGuiApplication::inputMethod()->reset(); // fcitx ignores commit(), but inserts the word now
    }
    if (!composed.isValid() || field->property("text") != before)
        return;
    // Without an input method nothing inserts the word, and it would be lost.
    QInputMethodEvent event;
    event.setCommitString(composed.toString());
    QCoreApplication::sendEvent(field, &event);
}

void TextFocus::sendMouse(QQuickItem *field, QEvent::Type type, QPointF place)
{
    // If Qt moved the cursor away from the word, fcitx would insert it once more.
    if (type == QEvent::MouseButtonPress)
        finishWord(field);
    QMouseEvent event(type, place, field->mapToGlobal(place),
                      type == QEvent::MouseMove ? Qt::NoButton : Qt::LeftButton,
                      type == QEvent::MouseButtonRelease ? Qt::NoButton : Qt::LeftButton, Qt::NoModifier);
    QCoreApplication::sendEvent(field, &event);
}
