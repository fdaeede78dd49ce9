#pragma once

#include "platform/input/ComposedWord.h"
#include "platform/input/PressHandler.h"
#include "platform/input/ScrollView.h"
#include "platform/rect/TextAnchor.h"
#include "platform/time/Event.h"
#include "platform/time/Task.h"
#include "platform/tree/Component.h"
#include "platform/tree/Node.h"

#include <QColor>

// A text field. Its node is the box around the text element: a TextInput for one line or a TextEdit for
// several, with `activeFocusOnPress: false`. A tap on any graphic of the node starts editing, a tap elsewhere
// ends it. The field stays visible above the on-screen keyboard.
class InputField : public Component, public PressHandler, public DragHandler {
    Q_OBJECT
    Q_PROPERTY(QQuickItem *element MEMBER m_element)
    Q_PROPERTY(ContentType contentType READ contentType WRITE setContentType)
    Q_PROPERTY(bool focused READ focused NOTIFY focusedChanged)

public:
    // Selects the keyboard and what can be typed. Numbers have ASCII digits and a leading minus in all
    // locales, but may be incomplete or not whole: read them with QLocale::c(), which accepts "1,234" but
    // not "80,5". Numbers, codes and addresses are typed without an input method for Chinese, which would
    // compose words of their digits.
    enum ContentType {
        Standard,
        Autocorrected,
        IntegerNumber,
        DecimalNumber,
        Alphanumeric,
        Name,
        EmailAddress,
        Password,
        Pin,
        Custom,
        IpAddress,
        Sentence,
        DecimalNumberForcedPoint,
        LooseNumber, // other characters are possible, such as a unit
        Code,        // with letters and digits, such as invoice numbers
        PhoneNumber,
    };
    Q_ENUM(ContentType)
    enum EndReason { Deselected, Cancelled, Done, Next, DeselectedByProgram };
    Q_ENUM(EndReason)

    QString text() const; // with the word that an input method is composing
    void setText(const QString &text);
    void setTextColor(const QColor &color);
    void setAlignment(TextAnchor anchor);
    void endWithEnter() { m_endsWithEnter = true; } // also in a field with several lines
    ContentType contentType() const { return m_contentType; }
    void setContentType(ContentType type);

    bool focused() const;
    void focus();
    void endEdit(EndReason reason = DeselectedByProgram);

    Event<QString> onValueChanged; // after every change, by the user or by code
    Event<QString, EndReason> onEndEdit;

    QQuickItem *element() const { return m_element; }

signals:
    void focusedChanged();

protected:
    void onCreate() override;
    void onDisable() override;
    void onRectChange() override { reveal(); } // the box grows with its text
    bool eventFilter(QObject *element, QEvent *event) override;

private:
    bool onTouch(const PointerEvent &event) override;
    void onBeginDrag(const PointerEvent &event) override;
    void onDrag(const PointerEvent &event) override;
    void onEndDrag(const PointerEvent &event) override;
    ScrollView *page() const { return node()->componentAbove<ScrollView>(); }

    QString accepted(const QString &text) const;
    void takeText();
    void takeFocus();
    void takeCursor();
    void rest();
    void reveal();
    void goOn(int step);

    QQuickItem *m_element = nullptr;
    ContentType m_contentType = Standard;
    QString m_told;
    QString m_typed; // without the word that is being composed
    ComposedWord m_word;
    bool m_endsWithEnter = false;
    EndReason m_reason = Deselected;
    TaskHandle m_blinking;
    Subscription m_keyboard;
    // True for a drag that selects text, false for one that scrolls, null while undecided.
    std::optional<bool> m_selecting;
};
