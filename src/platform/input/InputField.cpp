#include "platform/input/InputField.h"

#include "platform/device/Keyboard.h"
#include "platform/device/Screen.h"
#include "platform/input/CanvasGroup.h"
#include "platform/input/TextFocus.h"
#include "platform/tree/Stage.h"

#include <QQuickWindow>
#include <QRegularExpression>
#include <private/qquicktextedit_p.h>
#include <private/qquicktextedit_p_p.h>
#include <private/qquicktextinput_p.h>

namespace {

constexpr double blinkTime = 0.5; // seconds
constexpr double margin = 7;      // points between the edited text and the edge of the view
constexpr int longText = 10'000;  // letters

struct Kind {
    Qt::InputMethodHints hints;
    QString pattern; // the text must match it at any time while it is typed; empty for any text
};

const Kind &kindOf(InputField::ContentType type)
{
    // ImhHiddenText turns input methods off. It doesn't hide the text by itself.
    constexpr Qt::InputMethodHints literal =
        Qt::ImhNoAutoUppercase | Qt::ImhNoPredictiveText | Qt::ImhHiddenText;
    constexpr Qt::InputMethodHints secret = literal | Qt::ImhSensitiveData;
    // Without its point or comma, a number would be another one. The form checks whether it is valid.
    // With ImhPreferNumbers, Plasma's keyboard opens with letters, so only fields that accept these use it.
    static const Kind number{Qt::ImhFormattedNumbersOnly | literal, "^-?[0-9.,]*\\z"};
    static const std::map<InputField::ContentType, Kind> kinds{
        {InputField::IntegerNumber, number},
        {InputField::DecimalNumber, number},
        {InputField::DecimalNumberForcedPoint, number},
        {InputField::Alphanumeric, {literal, "^[A-Za-z0-9]*\\z"}},
        {InputField::EmailAddress, {Qt::ImhEmailCharactersOnly | literal, {}}},
        {InputField::Password, {secret, {}}},
        {InputField::Pin, {Qt::ImhDigitsOnly | secret, "^[0-9]*\\z"}},
        {InputField::IpAddress, {Qt::ImhFormattedNumbersOnly | literal, "^[0-9.]*\\z"}},
        {InputField::LooseNumber, {Qt::ImhPreferNumbers | literal, {}}},
        {InputField::Code, {literal, {}}},
        {InputField::PhoneNumber, {Qt::ImhDialableCharactersOnly | literal, {}}},
    };
    static const Kind any;
    const auto found = kinds.find(type);
    return found == kinds.end() ? any : found->second;
}

// Converts full-width letters and digits of other scripts, which input methods can produce.
QChar plain(QChar letter)
{
    constexpr char16_t wide = 0xFEE0; // between "！" and "!"
    if (letter.isDigit())
        return QChar('0' + letter.digitValue());
    return letter >= u'！' && letter <= u'～' ? QChar(letter.unicode() - wide) : letter;
}

// A copied cell of a spreadsheet ends with a line break. As in browsers, those at the end of an inserted text
// are dropped, and others become spaces.
QString inOneLine(QString text)
{
    static const QRegularExpression last("\\R+\\z"), others("\\R");
    return text.remove(last).replace(others, " ");
}

QPointF onItem(const QQuickItem *item, QPointF onCanvas)
{
    const Node *stage = Stage::root();
    return item->mapFromItem(stage, {onCanvas.x(), stage->height() - onCanvas.y()});
}

// For long texts, Qt should only draw the visible lines, since every line takes memory. By itself it does so
// when code sets the text, but not when the text is typed or pasted.
void drawInSight(QQuickTextEdit *lines)
{
    const bool isLong = lines->length() > longText;
    if (!isLong && !lines->flags().testFlag(QQuickItem::ItemObservesViewport))
        return;
    lines->setFlag(QQuickItem::ItemObservesViewport, isLong);
    // Draw all visible lines again. Qt would continue at the position of the first drawn line, which may be
    // after the end of the new text, and it draws lines above a change twice.
    using Private = QQuickTextEditPrivate;
    if (auto &drawn = Private::get(lines)->textNodeMap; !drawn.isEmpty())
        drawn.first() = Private::Node(0, drawn.first().textNode());
    QMetaObject::invokeMethod(lines, "updateWholeDocument");
}

Task blink(QQuickItem *element)
{
    for (bool visible = true;; visible = !visible) {
        element->setProperty("cursorVisible", visible);
        co_await seconds(blinkTime);
    }
}

} // namespace

void InputField::onCreate()
{
    const auto follow = [this](auto *element) {
        using Element = std::remove_pointer_t<decltype(element)>;
        connect(element, &Element::textChanged, this, &InputField::takeText);
        connect(element, &Element::preeditTextChanged, this, &InputField::takeText);
        connect(element, &Element::cursorRectangleChanged, this, &InputField::takeCursor);
        connect(element, &Element::activeFocusChanged, this, &InputField::takeFocus);
    };
    if (auto *line = qobject_cast<QQuickTextInput *>(m_element)) {
        follow(line);
        connect(line, &QQuickTextInput::accepted, this, [this] { endEdit(Done); });
    } else if (auto *lines = qobject_cast<QQuickTextEdit *>(m_element)) {
        follow(lines);
        const auto draw = [lines] { drawInSight(lines); };
        connect(lines, &QQuickTextEdit::textChanged, lines, draw);
        connect(lines, &QQuickTextEdit::preeditTextChanged, lines, draw);
        connect(lines, &QQuickTextEdit::selectionStartChanged, lines, draw);
        connect(lines, &QQuickTextEdit::selectionEndChanged, lines, draw);
    }
    m_element->installEventFilter(this);
    setContentType(m_contentType);
    m_told = text();
}

void InputField::onDisable() { endEdit(); }

QString InputField::text() const
{
    QString text = m_element->property("text").toString();
    const QString composed = m_element->property("preeditText").toString();
    if (composed.isEmpty())
        return text;
    return accepted(text.insert(m_element->property("cursorPosition").toInt(), composed));
}

void InputField::setText(const QString &text) { m_element->setProperty("text", text); }

void InputField::setTextColor(const QColor &color) { m_element->setProperty("color", color); }

void InputField::setAlignment(TextAnchor anchor)
{
    constexpr Qt::AlignmentFlag columns[] = {Qt::AlignLeft, Qt::AlignHCenter, Qt::AlignRight};
    constexpr Qt::AlignmentFlag rows[] = {Qt::AlignTop, Qt::AlignVCenter, Qt::AlignBottom};
    m_element->setProperty("horizontalAlignment", int(columns[int(anchor) % 3]));
    m_element->setProperty("verticalAlignment", int(rows[int(anchor) / 3]));
}

bool InputField::eventFilter(QObject *, QEvent *event)
{
    if (event->type() != QEvent::KeyPress)
        return false;
    const auto *press = static_cast<const QKeyEvent *>(event);
    switch (press->key()) {
    case Qt::Key_Return:
    case Qt::Key_Enter:
        if (m_endsWithEnter)
            endEdit(Done);
        return m_endsWithEnter;
    case Qt::Key_Tab:
    case Qt::Key_Backtab: // Tab with Shift
        goOn(press->key() == Qt::Key_Tab ? 1 : -1);
        return true;
    default:
        return false;
    }
}

// Edits the next or previous field of the form. In Qt's own order, locked fields and those of forms behind
// the visible one would follow, too.
void InputField::goOn(int step)
{
    if (!page())
        return;
    QList<InputField *> fields = page()->content()->componentsBelow<InputField>();
    fields.removeIf([this](const InputField *field) {
        return field != this && !(field->running() && CanvasGroup::allowsInput(field->node()));
    });
    const Ref next = fields.value(fields.indexOf(this) + step);
    Keyboard::startChanging();
    TextFocus::end(m_element);
    if (next)
        next->focus();
}

void InputField::setContentType(ContentType type)
{
    m_contentType = type;
    if (!m_element)
        return; // the template isn't complete yet
    const Qt::InputMethodHints hints = kindOf(type).hints;
    m_element->setProperty("inputMethodHints", int(hints));
    if (auto *line = qobject_cast<QQuickTextInput *>(m_element))
        line->setEchoMode(hints & Qt::ImhSensitiveData ? QQuickTextInput::Password : QQuickTextInput::Normal);
    takeText();
}

bool InputField::focused() const { return m_element->hasActiveFocus(); }

void InputField::focus() { TextFocus::begin(m_element); }

void InputField::endEdit(EndReason reason)
{
    m_reason = reason;
    TextFocus::end(m_element);
    m_reason = Deselected;
}

QString InputField::accepted(const QString &text) const
{
    const QRegularExpression pattern(kindOf(m_contentType).pattern);
    if (pattern.pattern().isEmpty())
        return text;
    QString accepted;
    for (const QChar letter : text) {
        if (const QString longer = accepted + plain(letter); pattern.match(longer).hasMatch())
            accepted = longer;
    }
    return accepted;
}

void InputField::takeText()
{
    const QString typed = m_element->property("text").toString();
    const int cursor = m_element->property("cursorPosition").toInt(); // behind what was inserted
    QString before = typed.left(cursor), after = typed.mid(cursor);
    if (qobject_cast<QQuickTextInput *>(m_element)) {
        before = inOneLine(before);
        after = inOneLine(after);
    }
    const QString fit = accepted(before + after);
    const QString last = std::exchange(m_typed, typed);
    m_word.follow(m_element->property("preeditText").toString(), last != typed);
    if (fit.isEmpty() && !typed.isEmpty() && focused()) {
        // A letter has replaced the selected number. It returns selected, so that a digit can replace it. If
        // the keyboard composes a word of the letter, the number was removed before, and doesn't return.
        setText(accepted(last)); // calls this function again
        QMetaObject::invokeMethod(m_element, "selectAll");
    } else if (fit != typed) {
        setText(fit);
        m_element->setProperty("cursorPosition", accepted(before).size());
    } else {
        rest();
        if (const QString now = text(); std::exchange(m_told, now) != now)
            onValueChanged.raise(now);
    }
}

// A field that isn't edited has no cursor, and shows the beginning of a line that is longer than its box.
void InputField::rest()
{
    if (focused())
        return;
    if (!m_element->hasFocus()) // otherwise only the window has lost the focus, and the user will go on here
        m_element->setProperty("cursorPosition", 0);
    m_element->setProperty("cursorVisible", false); // setting the position can show it
}

void InputField::takeFocus()
{
    m_keyboard = {};
    m_blinking.stop();
    if (focused()) {
        m_keyboard = Keyboard::onChange().subscribe([this](int height) {
            if (height > 0)
                reveal();
            else if (Stage::window()->isActive() && !Keyboard::isClosing()) // it was closed by the user
                endEdit(Cancelled);
        });
        takeCursor();
    } else {
        if (m_element->hasFocus()) // only the window has lost it
            m_word.restore(m_element);
        rest();
        onEndEdit.raise(text(), m_reason);
    }
    emit focusedChanged();
}

void InputField::takeCursor()
{
    if (!focused())
        return;
    m_blinking.stop();
    m_blinking = start(blink(m_element));
    reveal();
}

// Scrolls the page until the whole box is visible, or the line with the cursor if there is too little room.
void InputField::reveal()
{
    ScrollView *view = page();
    if (!view || !m_element || !focused())
        return;
    const double free = margin * Screen::point();
    const auto shown = [&](const QQuickItem *item, const QRectF &area) {
        return item->mapRectToItem(view->content(), area).adjusted(0, -free, 0, free);
    };
    const QRectF box = shown(node(), node()->boundingRect());
    const QRectF cursor = shown(m_element, m_element->property("cursorRectangle").toRectF());
    view->reveal(box.height() <= view->freeHeight() ? box : cursor);
}

bool InputField::onTouch(const PointerEvent &event) { return page() && page()->onTouch(event); }

void InputField::onBeginDrag(const PointerEvent &event)
{
    m_selecting.reset();
    if (page())
        page()->onBeginDrag(event);
}

void InputField::onDrag(const PointerEvent &event)
{
    if (!m_selecting) {
        const QPointF start = event.position - event.delta;
        m_selecting = focused() && std::abs(event.delta.x()) > std::abs(event.delta.y()) &&
                      node()->contains(onItem(node(), start)); // not on the label beside the field
        if (*m_selecting)
            TextFocus::sendMouse(m_element, QEvent::MouseButtonPress, onItem(m_element, start));
    }
    if (*m_selecting)
        TextFocus::sendMouse(m_element, QEvent::MouseMove, onItem(m_element, event.position));
    else if (page())
        page()->onDrag(event);
}

void InputField::onEndDrag(const PointerEvent &event)
{
    if (m_selecting.value_or(false))
        TextFocus::sendMouse(m_element, QEvent::MouseButtonRelease, onItem(m_element, event.position));
    if (page())
        page()->onEndDrag(event);
}
