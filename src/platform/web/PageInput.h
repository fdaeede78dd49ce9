#pragma once

#include "platform/input/ComposedWord.h"
#include "platform/time/Event.h"
#include "platform/tree/Component.h"

#include <QPointer>
#include <QQuickItem>
#include <QTimer>

// Keyboards and input methods for a web page. For Qt, all fields of the page are one.
class PageInput : public Component {
    Q_OBJECT
    Q_PROPERTY(QQuickItem *page MEMBER m_page)
    Q_PROPERTY(double covered READ covered NOTIFY coveredChanged)

public:
    void returnFocus(); // to the field that was edited last, after a dialog
    void leaveField() { emit leavingField(); }

    // Called by the template.
    Q_INVOKABLE void tellInputMode(const QString &mode); // of the field that gets the focus

signals:
    void coveredChanged();
    void leavingField();

protected:
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;
    bool eventFilter(QObject *receiver, QEvent *event) override;

private:
    static double covered();            // the height of the safe area that the on-screen keyboard covers
    QQuickItem *focused() const;        // the part of the page that receives keys; may be null
    bool wouldReachCoveredPage() const; // the next key
    void answer(QObject *page, QEvent *query) const;
    void renewKeyboard();

    QPointer<QQuickItem> m_page;
    QPointer<QQuickItem> m_focused; // the part of the page that had the focus last
    Qt::InputMethodHints m_kind;    // of the edited field, if the page tells it
    QTimer m_fieldChange;           // until renewKeyboard()
    bool m_isRenewing = false;
    ComposedWord m_word;
    Subscription m_keyboard;
};
