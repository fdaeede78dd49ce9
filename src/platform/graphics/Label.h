#pragma once

#include <private/qquicktext_p.h>

// The text element of every template. It shows what it gets as plain text; with `supportRichText` the app's
// few tags count.
class Label : public QQuickText {
    Q_OBJECT
    Q_PROPERTY(QString text READ text WRITE setText)
    Q_PROPERTY(bool supportRichText READ supportRichText WRITE setSupportRichText)

public:
    explicit Label(QQuickItem *parent = nullptr);

    QString text() const { return m_text; } // with its tags
    void setText(const QString &text);
    bool supportRichText() const { return m_supportRichText; }
    void setSupportRichText(bool support);

    void settle(); // breaks the text into lines, if that wasn't needed yet
    bool settling() const { return m_state == Settling; }

protected:
    void componentComplete() override;
    void updatePolish() override;

private:
    void show();

    QString m_text;
    bool m_supportRichText = false;
    enum { Settled, New, Settling } m_state = Settled;
};
