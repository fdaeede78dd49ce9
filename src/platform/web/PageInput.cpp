#include "platform/web/PageInput.h"

#include "platform/device/Keyboard.h"
#include "platform/device/Screen.h"
#include "platform/input/HitTest.h"
#include "platform/input/NativeInput.h"
#include "platform/input/TextFocus.h"
#include "platform/tree/Node.h"
#include "platform/tree/Stage.h"

#include <QGuiApplication>
#include <QInputMethod>
#include <QQuickWindow>

void PageInput::onCreate()
{
    constexpr int fieldChange = 100; // ms until the engine has described the next field
    m_fieldChange.setInterval(fieldChange);
    m_fieldChange.setSingleShot(true);
    connect(&m_fieldChange, &QTimer::timeout, this, &PageInput::renewKeyboard);
}

void PageInput::onEnable()
{
    QQuickWindow *window = Stage::window();
    window->installEventFilter(this);
    connect(window, &QQuickWindow::activeFocusItemChanged, this, [this] {
        if (!focused())
            return;
        m_focused = focused();
        m_focused->installEventFilter(this);
    });
    m_keyboard = Keyboard::onChange().subscribe([this](int height) {
        emit coveredChanged();
        // The user has closed the keyboard. It only opens again for a field that gets the focus.
        if (height > 0 || Keyboard::isClosing() || !focused())
            return;
        TextFocus::finishWord(focused());
        emit leavingField();
    });
}

void PageInput::onDisable()
{
    disconnect(Stage::window(), nullptr, this, nullptr);
    Stage::window()->removeEventFilter(this);
    m_keyboard = {};
}

void PageInput::returnFocus()
{
    if (m_focused)
        m_focused->forceActiveFocus();
}

QQuickItem *PageInput::focused() const
{
    QQuickItem *item = Stage::window()->activeFocusItem();
    return m_page && m_page->isAncestorOf(item) ? item : nullptr;
}

// The engine itself only knows the type of the field, which is often "text" for a code.
void PageInput::tellInputMode(const QString &mode)
{
    static const QMap<QString, Qt::InputMethodHints> kinds{{"numeric", Qt::ImhDigitsOnly},
                                                           {"decimal", Qt::ImhFormattedNumbersOnly},
                                                           {"tel", Qt::ImhDialableCharactersOnly},
                                                           {"email", Qt::ImhEmailCharactersOnly},
                                                           {"url", Qt::ImhUrlCharactersOnly}};
    m_kind = kinds.value(mode);
    QGuiApplication::inputMethod()->update(Qt::ImHints);
    if (Screen::isPlasmaMobile())
        m_fieldChange.start();
}

// Plasma Mobile opens its keyboard, with digits or letters, when the input begins. For the engine, it goes on
// from one field to the next, and also while the keyboard is closed.
void PageInput::renewKeyboard()
{
    if (!focused())
        return;
    Keyboard::startChanging(); // the page may have moved the focus by itself, as between the digits of a code
    QInputMethod *keyboard = QGuiApplication::inputMethod();
    m_isRenewing = true;
    keyboard->update(Qt::ImQueryAll);
    m_isRenewing = false;
    keyboard->update(Qt::ImQueryAll);
    if (Keyboard::isNeeded())
        keyboard->show();
}

// In fields for numbers, phone numbers and addresses, an input method would compose words of the digits.
void PageInput::answer(QObject *page, QEvent *event) const
{
    page->event(event);
    auto *query = static_cast<QInputMethodQueryEvent *>(event);
    const int hints = query->value(Qt::ImHints).toInt() | m_kind;
    if (hints & Qt::ImhExclusiveInputMask)
        query->setValue(Qt::ImHints, hints | Qt::ImhHiddenText); // turns input methods off
    if (m_isRenewing) {
        query->setValue(Qt::ImEnabled, false);
        // Plasma's keyboard composes no words if a text followed the cursor when the last input ended.
        query->setValue(Qt::ImSurroundingText, QString());
        query->setValue(Qt::ImCursorPosition, 0);
        query->setValue(Qt::ImAnchorPosition, 0);
    }
}

// Below a question or a picker, a page can still have the focus, or get it by Tab. Only text fields above the
// pages may receive keys then. The lower one of two pages asks, too, although the upper one covers it.
bool PageInput::wouldReachCoveredPage() const
{
    if (!m_page)
        return false;
    const Node *top = Hit::at(m_page->mapToScene(m_page->boundingRect().center())).node;
    if (!top || top->component<NativeInput>())
        return false;
    const QQuickItem *edited = Stage::window()->activeFocusItem();
    return focused() || !edited || !(edited->flags() & QQuickItem::ItemAcceptsInputMethod);
}

bool PageInput::eventFilter(QObject *receiver, QEvent *event)
{
    if (event->type() == QEvent::InputMethod) {
        const auto *typed = static_cast<QInputMethodEvent *>(event);
        m_word.follow(typed->preeditString(), !typed->commitString().isEmpty());
    }
    if (receiver != Stage::window()) {
        if (event->type() != QEvent::InputMethodQuery)
            return false;
        answer(receiver, event);
        return true;
    }
    switch (event->type()) {
    // The page may now edit another field. It then ends the word by itself, but doesn't tell the input
    // method, which would insert it there once more.
    case QEvent::MouseButtonPress:
    case QEvent::MouseButtonDblClick:
    case QEvent::TouchBegin:
        if (focused())
            TextFocus::finishWord(focused());
        break;
    case QEvent::FocusAboutToChange: // to another window
        if (focused()) {
            TextFocus::finishWord(focused());
            m_word.restore(focused());
        }
        break;
    case QEvent::KeyPress:
    case QEvent::KeyRelease:
        return wouldReachCoveredPage();
    default:
        break;
    }
    return false;
}

double PageInput::covered() { return std::max(Keyboard::height() - Screen::safeArea().top(), 0.0); }
