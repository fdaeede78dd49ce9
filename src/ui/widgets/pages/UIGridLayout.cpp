/*
 * Works out how many cells fit on the screen and applies the result to a grid. The column count
 * and cell size are static, so the last grid that ran FixSize sets them for all.
 */
#include "ui/widgets/pages/UIGridLayout.h"

#include "platform/rect/GridLayoutGroup.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/widgets/pages/TessaroUIBox.h"

QSizeF UIGridLayout::CellSize()
{
    // A square stands in until a grid has run FixSize.
    if (!s_cellSize) {
        const int side = Extensions::ToPixel(167, true, 20);
        s_cellSize = QSizeF(side, side);
    }
    return *s_cellSize;
}

UIGridLayout::ColRow UIGridLayout::CalculateColRow()
{
    const float width = TessaroUI::UIBox::PageWidth();
    // Rounds to the nearest count, so cells can be a little narrower than the target. With a page
    // of 1000 pixels and a target of 360, 2.78 becomes 3 columns of 333.
    const int wide = int(std::rint(width / float(Extensions::ToPixel(180, true, 6))));
    const int columns = wide >= 2 ? wide : 1;
    const float cellWidth = std::rint(width / float(columns));
    // A single column would make huge squares, so its cells are half as high as wide.
    const float cellHeight = wide < 2 ? cellWidth * 0.5f : cellWidth;
    const float room = IOSDevices::HeightPX() - float(Extensions::ToPixel(100, true, 6, false));
    const int rows = int(std::rint(room / cellHeight));
    return {columns, cellWidth, rows >= 2 ? rows : 1, cellHeight};
}

void UIGridLayout::FixSize()
{
    const ColRow cells = CalculateColRow();
    ConstraintCount = cells.Columns;
    s_cellSize = QSizeF(double(cells.CellWidth), double(cells.CellHeight));
    auto *grid = node()->component<GridLayoutGroup>();
    grid->setColumns(cells.Columns);
    grid->setCellSize(*s_cellSize);
}

void UIGridLayout::onCreate()
{
    listen(IOSDevices::OnOrientationChanged, [this] { FixSize(); });
}
