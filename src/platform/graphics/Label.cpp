#include "platform/graphics/Label.h"

#include "platform/graphics/TextTags.h"
#include "platform/graphics/WholeWords.h"

#include <private/qquickitem_p.h>

#include <QFontMetricsF>

Label::Label(QQuickItem *parent) : QQuickText(parent)
{
    QQuickItemPrivate *item = QQuickItemPrivate::get(this);
    item->componentComplete = false; // otherwise each setter would measure the empty text
    setTextFormat(PlainText);
    setVAlign(AlignVCenter);
    item->componentComplete = true;
}

void Label::setText(const QString &text)
{
    if (text == m_text)
        return;
    startAnew();
    m_text = text;
    forgetWidths();
    show();
}

void Label::setSupportRichText(bool support)
{
    if (std::exchange(m_supportRichText, support) != support)
        show();
}

void Label::show()
{
    const QString styled = m_supportRichText ? TextTags::toStyledText(m_text, m_keepsWords) : QString();
    setTextFormat(styled.isNull() ? PlainText : StyledText);
    if (m_keepsWords)
        chooseFonts();
    if (!styled.isNull())
        QQuickText::setText(styled);
    else
        QQuickText::setText(m_keepsWords ? WholeWords::joined(m_text) : m_text);
    if (m_state == Settled)
        makeFit();
}

// Few fonts have the invisible characters that join words, and searching all other fonts for them takes
// longer than the rest of the layout. Other fonts are therefore only allowed for texts that need one anyway.
void Label::chooseFonts()
{
    QFont font = this->font();
    font.setStyleStrategy(QFont::NoFontMerging);
    const QFontMetrics letters(font);
    const auto isThere = [&](uint letter) { return letter < 0x80 || letters.inFontUcs4(letter); };
    if (!std::ranges::all_of(m_text.toUcs4(), isThere))
        font.setStyleStrategy(QFont::PreferDefault);
    QQuickItemPrivate *item = QQuickItemPrivate::get(this);
    const bool isComplete = item->componentComplete;
    item->componentComplete = false; // otherwise setFont() would lay out the old text again
    setFont(font);
    item->componentComplete = isComplete;
}

// Only counts Chinese characters, which are as wide as high.
bool Label::isSurelyWider(double room) const
{
    const auto isWide = [](QChar letter) { return letter >= QChar(0x2e80) && !letter.isLowSurrogate(); };
    const auto wide = std::ranges::count_if(m_text, isWide);
    return double(wide) * (m_letters ? m_letters : font().pixelSize()) > room && !m_text.contains('\n');
}

void Label::keepWords()
{
    if (m_keepsWords || lineCount() < 2)
        return;
    m_keepsWords = true; // stays set for later texts, which are usually as long
    show();
}

void Label::makeFit()
{
    if (wrapMode() == NoWrap && isTooLong() && hasRoomForAnotherLine()) {
        m_tookMoreLines = true;
        setWrapMode(Wrap);
    }
    if (elideMode() == ElideNone && isTooLong()) {
        m_isElided = true; // only now, because an elided text without a width has no size
        setElideMode(ElideRight);
    }
    keepWords();
}

void Label::startAnew()
{
    if (std::exchange(m_tookMoreLines, false))
        setWrapMode(NoWrap);
    if (std::exchange(m_isElided, false))
        setElideMode(ElideNone);
}

bool Label::isTooLong() const
{
    if (elideMode() != ElideNone)
        return truncated();
    return fontSizeMode() != FixedSize && width() > 0 &&
           (contentWidth() > width() + 1 || (wrapMode() != NoWrap && contentHeight() > height() + 1));
}

bool Label::hasRoomForAnotherLine() const
{
    QFont font = this->font();
    if (fontSizeMode() != FixedSize)
        font.setPixelSize(minimumPixelSize());
    return maximumLineCount() > 1 && heightValid() && height() >= 2 * QFontMetricsF(font).height();
}

void Label::geometryChange(const QRectF &now, const QRectF &before)
{
    const bool goesByHeight = elideMode() != ElideNone || fontSizeMode() != FixedSize || vAlign() != AlignTop;
    if (now.width() == before.width() && !goesByHeight)
        return QQuickItem::geometryChange(now, before); // the lines stay the same
    if (now.size() != before.size())
        startAnew();
    QQuickText::geometryChange(now, before);
    // A label that has become higher may have room for more lines.
    if (m_state == Settled && now.size() != before.size() && widthValid())
        makeFit();
}

void Label::setLetters(int pixels, int least)
{
    if (least > 0)
        m_least = least;
    if (std::exchange(m_letters, pixels) != pixels)
        forgetWidths();
    QFont font = this->font(), whole = font;
    whole.setPixelSize(pixels);
    font.setPixelSize(std::max({1, std::min(pixels, m_least), int(pixels * m_part)}));
    setFont(font);
    if (vAlign() == AlignTop && (m_part < 1 || topPadding() > 0)) // keeps the baseline of the full font size
        setTopPadding(QFontMetricsF(whole).ascent() - QFontMetricsF(font).ascent());
    if (m_state == Settled)
        makeFit();
}

void Label::shrink(double part)
{
    if (std::exchange(m_part, part) != part)
        setLetters(m_letters ? m_letters : font().pixelSize());
}

// A layout that has measured the text must be repeated, even if Qt finds the same implicit width.
void Label::forgetWidths()
{
    const bool wasMeasured = m_widestLine >= 0 || m_widestWord >= 0;
    m_widestLine = m_widestWord = -1;
    if (wasMeasured)
        QQuickItemPrivate::get(this)->implicitWidthChanged();
}

double Label::widestLine() const
{
    if (m_widestLine < 0)
        m_widestLine = widest(TextTags::plain(m_text).split('\n'));
    return m_widestLine;
}

double Label::widestWord() const
{
    if (!canBreak())
        return widestLine();
    if (m_widestWord < 0)
        m_widestWord = widest(words());
    return m_widestWord;
}

bool Label::hasWiderWord(double room) const
{
    const auto isSurelyNarrower = [&](const QString &word) {
        return double(word.size()) * (m_letters ? m_letters : font().pixelSize()) < room;
    };
    const bool isMeasured = m_widestWord >= 0 || !canBreak();
    return (isMeasured || !std::ranges::all_of(words(), isSurelyNarrower)) && widestWord() > room;
}

QStringList Label::words() const
{
    return WholeWords::of(m_keepsWords && textFormat() == PlainText
                              ? QQuickText::text()
                              : WholeWords::joined(TextTags::plain(m_text)));
}

double Label::widest(QStringList parts) const
{
    std::ranges::sort(parts, std::greater(), &QString::size);
    QFont whole = font();
    if (m_letters)
        whole.setPixelSize(m_letters);
    const QFontMetricsF letters(whole);
    double widest = 0;
    for (const QString &part : parts) {
        if (double(part.size()) * whole.pixelSize() > widest) // no letter is wider than high
            widest = std::max(widest, letters.horizontalAdvance(part));
    }
    return std::ceil(widest) + 1; // a line measures a little more than its letters
}

// Delays the layout until settle(). A new label gets its font, text and size one after another, and each
// would break the text into lines again.
void Label::componentComplete()
{
    QQuickItem::componentComplete();
    QQuickItemPrivate::get(this)->componentComplete = false;
    m_state = New;
    polish();
}

void Label::settle()
{
    if (m_state != New)
        return;
    m_state = Settling;
    if (wrapMode() != NoWrap && widthValid() && isSurelyWider(width() - leftPadding() - rightPadding())) {
        m_keepsWords = true; // set before the first layout, which would have to be repeated
        show();
    }
    QQuickText::componentComplete();
    makeFit();
    m_state = Settled;
}

void Label::updatePolish()
{
    settle();
    QQuickText::updatePolish();
}
