#pragma once

#include "bimkit/pages/ui_page.h"

namespace ui_corvane {

class ui_item;

// A list of any length that reuses a screenful of rows: a row that leaves the view returns at the other end
// with another record. Derived classes define the rows.
class ui_loop_page : public ui_page {
    Q_OBJECT
    Q_PROPERTY(int cellHeight MEMBER BaseCellH)

public:
    bool AddChild(ui_bim *child) override; // accepts only fold groups
    void DestroyAllContentChild() override;
    void UpdateCellContent(); // call it after the list or its records changed

protected:
    void onCreate() override;
    void onRectChange() override;

    // Shows the caller's list from its first record.
    template<class List> void show(const List &records)
    {
        begin([records] { return int(records->size()); });
    }
    virtual ui_item *makeCell(const QString &ui_id) = 0;
    virtual void fillCell(ui_item *cell, int record, bool isAnother) = 0;
    int recordOf(const ui_item *cell) const;
    // False if the caller has removed the record.
    bool exists(int record) const { return record >= 0 && record < count(); }

private:
    void begin(const std::function<int()> &Count);
    int count() const { return m_listed ? m_listed() : 0; }
    void makeCells();
    void place();
    void fill(qsizetype cell, int record);

    int BaseCellH = 70;
    std::function<int()> m_listed;
    int m_count = 0; // number of records when the cells were created
    QList<ui_item *> m_cells;
    QList<int> m_records; // the record of each cell; cells without one are hidden
};

} // namespace ui_corvane
