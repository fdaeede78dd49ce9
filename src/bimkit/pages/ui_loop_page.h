#pragma once

#include "bimkit/pages/ui_page.h"

namespace ui_corvane {

class ui_item;

// A list of any length with a screenful of rows: what leaves the view comes back at its other end with
// another record. Each kind of list has its own rows.
class ui_loop_page : public ui_page {
    Q_OBJECT
    Q_PROPERTY(int cellHeight MEMBER BaseCellH)

public:
    bool AddChild(ui_bim *child) override; // nothing but fold groups
    void DestroyAllContentChild() override;
    void UpdateCellContent(); // the records changed

protected:
    void onCreate() override;
    void onRectChange() override;

    void show(int Count); // that many records, from the first one on
    virtual ui_item *makeCell(const QString &ui_id) = 0;
    virtual void fillCell(ui_item *cell, int record, bool isAnother) = 0;
    int recordOf(const ui_item *cell) const;

private:
    void makeCells();
    void place();
    void fill(qsizetype cell, int record);

    int BaseCellH = 70;
    int m_count = 0;
    QList<ui_item *> m_cells;
    QList<int> m_records; // of the cells; those beyond the list are hidden
};

} // namespace ui_corvane
