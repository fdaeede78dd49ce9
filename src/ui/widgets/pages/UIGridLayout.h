#pragma once

#include "ui/widgets/pages/UILayout.h"

#include <QSizeF>

// A grid whose cells adapt to the screen, such as the list of reports.
class UIGridLayout : public UILayout {
    Q_OBJECT

public:
    static UIGridLayout *Load() { return UIBase::Load<UIGridLayout>(); }

    static QSizeF CellSize();              // shared by all grids
    static inline int ConstraintCount = 0; // number of columns, shared by all grids

    struct ColRow {
        int Columns;
        float CellWidth;
        int Rows;
        float CellHeight;
    };
    static ColRow CalculateColRow(); // how many fit on the screen

    void FixSize() override;

protected:
    void onCreate() override;

private:
    static inline std::optional<QSizeF> s_cellSize;
};
