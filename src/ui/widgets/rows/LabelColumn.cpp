#include "ui/widgets/rows/LabelColumn.h"

#include "platform/graphics/Label.h"
#include "platform/rect/LayoutElement.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Node.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/IOSDevices.h"

#include <QFontMetricsF>
#include <QRegularExpression>

double LabelColumn::fit(const Node *label, const QString &text)
{
    static const QRegularExpression tags("<[^>]*>"), longWord("[*A-Za-z-]{9,}"); // Chinese breaks anywhere
    double width = double(Extensions::ToPixel(Width));
    const double usual = width;
    for (auto words = longWord.globalMatch(QString(text).remove(tags)); words.hasNext();) {
        const QString word = words.next().captured();
        width =
            std::max(width, std::ceil(QFontMetricsF(Graphics::label(label)->font()).horizontalAdvance(word)));
    }
    if (width > usual) {
        label->component<LayoutElement>()->setMinWidth(width);
        label->component<LayoutElement>()->setPreferredWidth(width);
    }
    return width;
}

bool LabelColumn::isNarrow()
{
    constexpr float least = 300; // points of the screen's width, for texts of the normal size
    const float points = IOSDevices::WidthPX() / Extensions::ToPixel(1.f);
    return points * 100 / float(IOSDevices::TextScale()) < least;
}
