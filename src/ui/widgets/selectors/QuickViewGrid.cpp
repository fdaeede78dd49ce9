/*
 * Shows a list of coloured texts as tags in one row and fits them to the width of the screen. Show
 * reuses the tags it has, creates those that are lacking and hides the surplus, then share
 * measures the texts and sets widths and font sizes. share needs at least one view and one tag,
 * which Show ensures before it calls it.
 */
#include "ui/widgets/selectors/QuickViewGrid.h"

#include "platform/graphics/Label.h"
#include "platform/rect/LayoutElement.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Node.h"
#include "ui/scaling/Cat.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/widgets/display/UIMSQuickViewItem.h"

#include <QFontMetricsF>
#include <numeric>

void QuickViewGrid::Show(const QuickViews &views)
{
    // Tags are added but not removed, so a shorter list later leaves hidden tags for reuse.
    while (node()->children().size() < views.size())
        UIMSQuickViewItem::Load({})->node()->setParentNode(node());
    for (int i = 0; i < node()->children().size(); ++i) {
        Node *tag = node()->children()[i];
        tag->setActive(i < views.size());
        if (tag->active())
            tag->component<UIMSQuickViewItem>()->UpdateData(views[i].first, views[i].second);
    }
    node()->setActive(!views.isEmpty());
    if (!views.isEmpty())
        share(views);
}

// Distributes the width evenly, unless a text needs more. If the texts don't fit, all of them shrink.
void QuickViewGrid::share(const QuickViews &views) const
{
    constexpr double widest = 103, height = 22, margins = 14, letters = 12; // points of a tag
    const auto *row = node()->component<Cat>();
    const auto space = [row](double points) {
        return Extensions::ToPixel(points, row->FixScale, row->PercentPerInch, row->Global_FixScale);
    };
    // Sizes of the tags themselves. With m_tagsGrow they can be converted differently from the
    // margin and spacing, which use space.
    const auto pixels = [&](double points) {
        return Extensions::ToPixel(points, row->FixScale, row->PercentPerInch,
                                   m_tagsGrow || row->Global_FixScale);
    };
    const double count = double(views.size());
    // There is one gap less than there are tags, so three tags leave room for two gaps.
    const double room = double(IOSDevices::WidthPX()) - space(m_margin + double(row->Spacing) * (count - 1));
    const double equal = std::min(room / count, pixels(widest));

    const double wanted = Extensions::ToPixel(letters) * double(IOSDevices::TextScale()) / 100;
    const Label *first = Graphics::label(node()->children().first()->children().first());
    QFont font = first->font();
    // Large text stops at 65 % of the tag's height, so that it stays inside.
    font.setPixelSize(int(std::min(wanted, pixels(height) * 0.65)));
    font.setBold(true);
    const QFontMetricsF metrics(font);
    std::vector<double> texts;
    for (const auto &view : views)
        texts.push_back(metrics.horizontalAdvance(view.first));

    const double left = room - count * pixels(margins), all = std::reduce(texts.begin(), texts.end());
    const bool fit = *std::ranges::max_element(texts) + pixels(margins) <= equal;
    // The smallest share of the font size that the label permits. Limited to 1 below, as
    // std::clamp needs ordered bounds.
    const double least = double(first->leastLetters()) / font.pixelSize();
    // If 300 pixels are left for texts that need 400, the factor is 0.75, unless the smallest font
    // size demands more.
    const double part = fit ? 1 : std::clamp(left / all, std::min(least, 1.0), 1.0);
    for (size_t i = 0; i < texts.size(); ++i) {
        // If the smallest font is still too wide, the tags get less than their texts need, in
        // proportion to them. With 300 left, 600 needed and a factor of 0.7, a text of 200 gets
        // 100 instead of 140.
        const double own = std::min(texts[i] * part, left * texts[i] / all) + pixels(margins);
        // Spare width is divided evenly: 60 pixels among three tags add 20 to each. The widest
        // size limits this growth, but not what a text needs itself.
        const double more = own + std::max(0.0, left - all * part) / count;
        Node *tag = node()->children()[qsizetype(i)];
        tag->component<LayoutElement>()->setPreferredWidth(
            fit ? equal : std::max(own, std::min(more, pixels(widest))));
        Graphics::setFontSize(tag->children().first(), int(font.pixelSize() * part));
    }
}
