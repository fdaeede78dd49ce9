#pragma once

#include "ui/widgets/pages/UILayout.h"

#include <QSizeF>

// Cells as large as the screen suggests, such as those of the report list.
class UIGridLayout : public UILayout {
    Q_OBJECT

public:
    static UIGridLayout *Load() { return UIBase::Load<UIGridLayout>(); }

    static QSizeF CellSize();              // of all grids
    static inline int ConstraintCount = 0; // columns of all grids

    struct ColRow {
        int Columns;
        float CellWidth;
        int Rows;
        float CellHeight;
    };
    static ColRow CalculateColRow(); // how many fit on the screen

    void FixSize() override;

private:
    static inline std::optional<QSizeF> s_cellSize;
};
