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
    return QString(text).replace("<br>", "\n").remove(tags);
}

static double longestWord(const QString &letters, const QFontMetricsF &metrics)
{
    static const QRegularExpression longWord("[*A-Za-z0-9/'-]{9,}"); // Chinese breaks anywhere
    double width = 0;
    for (auto words = longWord.globalMatch(letters); words.hasNext();)
        width = std::max(width, std::ceil(metrics.horizontalAdvance(words.next().captured())));
    return width;
}

double LabelColumn::fit(const Node *label, const QString &text)
{
    const double little = isNarrow() ? 1.2 : 1.06;
    const QString letters = plain(text);
    const QFont font = Graphics::label(label)->font();
    const QFontMetricsF metrics(font);
    const double usual = double(Extensions::ToPixel(Width, true)), whole = metrics.horizontalAdvance(letters);
    const double width = std::max(usual, longestWord(letters, metrics));
    if (width > double(Extensions::ToPixel(Width))) {
        label->component<LayoutElement>()->setMinWidth(width);
        label->component<LayoutElement>()->setPreferredWidth(width);
    }
    if (width == usual && whole > usual && whole < usual * little && !letters.contains(' ')) {
        Graphics::setFontSize(label,
                              int(font.pixelSize() * usual / whole)); // or its last letter stands alone
    }
    return width;
}

double LabelColumn::widest(const Node *label, QChar end)
{
    const auto *text = Graphics::label(label);
    double width = 0;
    for (const QString &part : plain(text->text()).replace('\n', end).split(end))
        width = std::max(width, std::ceil(QFontMetricsF(text->font()).horizontalAdvance(part)));
    return width;
}

void LabelColumn::shrink(const Node *label)
{
    const double needed =
        widest(label, isNarrow() ? ' ' : '\n'); // such as a date; then the value has its room
    const auto *text = Graphics::label(label);
    auto *column = label->component<LayoutElement>();
    column->setMinWidth(std::max(std::min(column->minWidth(), needed),
                                 longestWord(plain(text->text()), QFontMetricsF(text->font()))));
    column->setPreferredWidth(std::min(column->preferredWidth(), column->minWidth()));
}

QString LabelColumn::address(QString mail)
{
    return isNarrow() ? mail.replace('@', "@\u200b").replace('.', "\u200b.") : mail;
}

bool LabelColumn::isNarrow()
{
    constexpr float least = 300; // points of the screen's width, for texts of the normal size
    const float points = IOSDevices::WidthPX() / Extensions::ToPixel(1.f);
    return points * 100 / float(IOSDevices::TextScale()) < least;
}
