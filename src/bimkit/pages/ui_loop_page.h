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
    void UpdateCellContent(); // the list or its records changed

protected:
    void onCreate() override;
    void onRectChange() override;

    // The caller's list, from its first record on.
    template<class List> void show(const List &records)
    {
        begin([records] { return int(records->size()); });
    }
    virtual ui_item *makeCell(const QString &ui_id) = 0;
    virtual void fillCell(ui_item *cell, int record, bool isAnother) = 0;
    int recordOf(const ui_item *cell) const;
    bool exists(int record) const { return record >= 0 && record < count(); } // or the caller took it out

private:
    void begin(const std::function<int()> &Count);
    int count() const { return m_listed ? m_listed() : 0; }
    void makeCells();
    void place();
    void fill(qsizetype cell, int record);

    int BaseCellH = 70;
    std::function<int()> m_listed;
    int m_count = 0; // for which there are cells
    QList<ui_item *> m_cells;
    QList<int> m_records; // of the cells; those beyond the list are hidden
};

} // namespace ui_corvane
