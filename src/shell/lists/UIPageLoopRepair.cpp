#include "shell/lists/UIPageLoopRepair.h"

#include "platform/rect/GridLayoutGroup.h"
#include "ui/widgets/pages/UIGridLayout.h"

double UIPageLoopRepair::CellHeight() const { return grid()->cellSize().height(); }
int UIPageLoopRepair::Columns() const { return std::max(grid()->columns(), 1); }

GridLayoutGroup *UIPageLoopRepair::grid() const { return node()->componentBelow<GridLayoutGroup>(); }

UILayout *UIPageLoopRepair::MakeBox() const
{
    auto *grid = UIGridLayout::Load();
    grid->FixSize(); // the list needs the size before the grid's first frame
    return grid;
}
