#pragma once

#include <private/qquicktext_p.h>

// The text element of every template. It shows plain text, or with `supportRichText` the tags of TextTags.
// Texts of several lines are broken between words only. A text that is too long for its line gets more lines
// if the box is high enough, and otherwise ends with "…".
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

    void settle(); // breaks the text into lines if that hasn't happened yet
    bool settling() const { return m_state == Settling; }

    // Sets the font size in pixels, and the smallest one for shrink(). With 0 that one stays.
    void setLetters(int pixels, int least = 0);
    void shrink(double part); // shows the text with this fraction of the font size
    int letters() const { return m_letters; }
    int leastLetters() const { return m_least; }
    bool canBreak() const { return wrapMode() != NoWrap && !m_tookMoreLines; } // by its template
    // Widths in pixels at the full font size, without shrink().
    double widestLine() const;             // only the text's own line breaks count
    double widestWord() const;             // the longest part that can't be broken
    bool hasWiderWord(double room) const;  // usually without measuring it
    bool isSurelyWider(double room) const; // a quick estimate; false if the text must be measured to know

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
    void forgetWidths();
    QStringList words() const;
    double widest(QStringList parts) const;

    QString m_text;
    double m_part = 1;
    mutable double m_widestLine = -1, m_widestWord = -1; // -1: not measured yet
    int m_letters = 0, m_least = 0;
    bool m_keepsWords = false; // only for texts of several lines, because it takes time
    bool m_tookMoreLines = false, m_isElided = false; // set by makeFit(), not by the template
    bool m_supportRichText = false;
    enum { Settled, New, Settling } m_state = Settled;
};
