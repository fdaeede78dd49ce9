#include "ui/widgets/selectors/QuickViewGrid.h"

#include "platform/tree/Node.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/scaling/Pig.h"
#include "ui/widgets/display/UIMSQuickViewItem.h"

void QuickViewGrid::Show(const QuickViews &views)
{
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
        share(int(views.size()));
}

void QuickViewGrid::share(int count) const
{
    constexpr float widest = 103;
    auto *grid = node()->component<Pig>();
    const auto pixels = [grid](auto points) {
        return float(
            Extensions::ToPixel(points, grid->FixScale, grid->PercentPerInch, grid->Global_FixScale));
    };
    const float gaps = pixels(grid->SpacingX) * float(count - 1);
    const float room = IOSDevices::WidthPX() - pixels(m_margin) - gaps;
    grid->Set({.CellSizeX = std::min(room / float(count) / pixels(1.f), widest)});
}
