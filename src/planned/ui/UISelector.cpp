#include "planned/ui/UISelector.h"

UISelector2 *UISelector::Load(const Arguments &arguments)
{
    QList<std::shared_ptr<UISelectorCell::Data>> cells;
    for (const auto &[text, OnClick] : arguments.Cells)
        cells.append(
            std::make_shared<UISelectorCell::Data>(UISelectorCell::Data{.Text = text, .OnClick = OnClick}));
    return UISelector2::Load({.Text0 = arguments.Text0,
                              .Text1 = arguments.Text1,
                              .QuickViews = arguments.QuickViews,
                              .Cells = cells,
                              .IsOpen = arguments.IsOpen,
                              .OnClick_DetailBTN = arguments.OnClick_DetailBTN,
                              .EnableCheck = false});
}
