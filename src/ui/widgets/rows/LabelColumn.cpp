/*
 * Measures texts in the font of their label to decide how wide the label column is and when
 * letters must shrink. Widths are in pixels and are written to the label's LayoutElement. What
 * counts as narrow depends on both the screen and the text size, and changes several of the rules.
 */
#include "ui/widgets/rows/LabelColumn.h"

#include "platform/graphics/Label.h"
#include "platform/rect/LayoutElement.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Node.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/IOSDevices.h"

#include <QFontMetricsF>
#include <QRegularExpression>

static QString plain(const QString &text)
{
    static const QRegularExpression tags("<[^>]*>");
    // Line breaks are replaced first, or the pattern would remove them as tags and join the words
    // around them.
    return QString(text).replace("<br>", "\n").remove(tags);
}

static double width(const Node *label, const QString &letters)
{
    return std::ceil(QFontMetricsF(Graphics::label(label)->font()).horizontalAdvance(letters));
}

void LabelColumn::setWidth(const Node *label, double width)
{
    auto *column = label->component<LayoutElement>();
    column->setMinWidth(width);
    column->setPreferredWidth(width);
}

double LabelColumn::fit(const Node *label, const QString &text)
{
    constexpr float perInch = 12; // that it grows by on larger screens, in percent
    const double letterSize = isNarrow() ? 1 : double(IOSDevices::TextScale()) / 100;
    const double usual = double(Extensions::ToPixel(Width, true, perInch)) * letterSize;
    // If the usual width is 184 and the longest word needs 200, the column gets 200. With a word
    // of 150 it stays at 184.
    const double column = std::max(usual, longestWord(label, text));
    // At or below the plain width, the LayoutElement keeps its values.
    if (column > double(Extensions::ToPixel(Width)))
        setWidth(label, column);
    // A column widened for a word is left alone; otherwise the text may run over by a little.
    if (column == usual)
        squeeze(label, text, usual);
    return column;
}

void LabelColumn::squeeze(const Node *label, const QString &text, double room)
{
    const QString letters = plain(text);
    const double whole = width(label, letters), little = isNarrow() ? 1.2 : 1.06;
    const bool breaksWell = letters.contains('\n') || (isNarrow() && letters.contains(' '));
    // Shrinks just a slight overflow. With room for 100 and a text of 104, letters of 16 pixels
    // become 15; a text of 110 wraps instead, unless the screen is narrow.
    if (whole > room && whole < room * little && !breaksWell)
        Graphics::setFontSize(label, int(Graphics::label(label)->font().pixelSize() * room / whole));
}

// The pattern ends a piece before a dot or after an @, so "ab.cd@ef" is measured as "ab", ".cd@"
// and "ef". Returns 0 if nothing matches.
double LabelColumn::longestWord(const Node *label, const QString &text)
{
    // Chinese breaks anywhere, and an address at the seams that a Label gives it.
    static const QRegularExpression word("\\.?[!--/-?A-~]+@?");
    double longest = 0;
    for (auto words = word.globalMatch(plain(text)); words.hasNext();)
        longest = std::max(longest, width(label, words.next().captured()));
    return longest;
}

double LabelColumn::widest(const Node *label, QChar end)
{
    double widest = 0;
    for (const QString &part : plain(Graphics::text(label)).replace('\n', end).split(end))
        widest = std::max(widest, width(label, part));
    return widest;
}

void LabelColumn::shrink(const Node *label)
{
    auto *column = label->component<LayoutElement>();
    // Such as a date; then the value has its room.
    const double part = widest(label, isNarrow() ? ' ' : '\n');
    const double word = longestWord(label, Graphics::text(label));
    // The minimum can shrink to the widest part, but not below the longest word. With a minimum of
    // 184, a part of 120 and a word of 90, it becomes 120, and the preferred width follows.
    column->setMinWidth(std::max(std::min(column->minWidth(), part), word));
    column->setPreferredWidth(std::min(column->preferredWidth(), column->minWidth()));
}

void LabelColumn::keepWords(const Node *value, double room)
{
    const double longest = longestWord(value, Graphics::text(value));
    if (!isNarrow() || longest <= room)
        return;
    const double usual = double(Extensions::ToPixel(15.f, false, {}, false));
    const int size = Graphics::label(value)->font().pixelSize();
    // Letters of 30 pixels become 25 if a word of 120 has room for 100, but the usual size is the
    // lower limit.
    Graphics::setFontSize(value, int(std::max(size * room / longest, usual)));
}

bool LabelColumn::isNarrow()
{
    constexpr float least = 300; // points of the screen's width, for texts of the normal size
    const float points = IOSDevices::WidthPX() / Extensions::ToPixel(1.f);
    // A width of 375 points counts as 288 at a text scale of 130, which is narrow. At 100 it stays
    // 375.
    return points * 100 / float(IOSDevices::TextScale()) < least;
}
