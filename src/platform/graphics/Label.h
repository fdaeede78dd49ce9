#pragma once

#include <private/qquicktext_p.h>

// The text element of every template. It shows what it gets as plain text; with `supportRichText` the app's
// few tags count. Where it takes several lines, its words stay whole. A text that is too long for its line
// takes another one if its box is high enough, else it ends with "…".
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

    void setLetters(int pixels, int least = 0); // their size, and the smallest one that may be shown
    void shrink(double part);                   // shows them in this part of it
    int letters() const { return m_letters; }
    int leastLetters() const { return m_least; }
    // Without that, in pixels:
    double widestLine() const;             // if none is broken
    double widestWord() const;             // what can't be broken
    bool isSurelyWider(double room) const; // than that on one line; told without measuring it

protected:
    void componentComplete() override;
    void geometryChange(const QRectF &now, const QRectF &before) override;
    void updatePolish() override;

private:
    void show();
    void chooseFonts();
    void keepWords();
    void makeFit();
    void startAnew();
    bool isTooLong() const;
    bool hasRoomForAnotherLine() const;
    double widest(QStringList parts) const;

    QString m_text;
    double m_part = 1;
    mutable double m_widestLine = -1, m_widestWord = -1; // -1: not measured yet
    int m_letters = 0, m_least = 0;
    bool m_keepsWords = false;                        // few texts need it, and it takes time
    bool m_tookMoreLines = false, m_isElided = false; // which its template doesn't say
    bool m_supportRichText = false;
    enum { Settled, New, Settling } m_state = Settled;
};
