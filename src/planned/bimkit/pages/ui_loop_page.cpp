#include "planned/bimkit/pages/ui_loop_page.h"

#include "bimkit/rows/ui_detail_fold_group.h"
#include "bimkit/rows/ui_item.h"
#include "core/tools/Debug2.h"
#include "platform/input/ScrollView.h"

#include <cmath>

using namespace ui_corvane;

static constexpr int noRecord = -2; // differs from -1, which is the position before the first record

void ui_loop_page::onCreate()
{
    Scroll()->onScroll.add([this] { place(); });
}

bool ui_loop_page::AddChild(ui_bim *child)
{
    if (dynamic_cast<ui_detail_fold_group *>(child))
        return ui_page::AddChild(child);
    Debug2::LogWarning("加入無效!");
    child->DestroyImmediateSelf(false);
    return false;
}

void ui_loop_page::DestroyAllContentChild()
{
    m_cells.clear();
    m_records.clear();
    m_listed = {};
    m_count = 0;
    ui_page::DestroyAllContentChild();
}

void ui_loop_page::begin(const std::function<int()> &Count)
{
    DestroyAllContentChild();
    Scroll()->setOffset({});
    m_listed = Count;
    makeCells();
}

// Creates as many rows as fit, plus one at each end.
void ui_loop_page::makeCells()
{
    m_count = count();
    Node *whole = Scroll()->content();
    whole->setSizeDelta({whole->sizeDelta().x(), double(m_count) * BaseCellH});
    const int visible = int(std::ceil(BodyRT()->height() / BaseCellH));
    const qsizetype wanted = visible < m_count ? visible + 2 : m_count;
    while (m_cells.size() > wanted) {
        m_cells.takeLast()->DestroyImmediateSelf(true);
        m_records.removeLast();
    }
    while (m_cells.size() < wanted) {
        ui_item *cell = makeCell(ui_id + "_cell" + QString::number(m_cells.size()));
        if (!cell || !Insert(cell, ViewPortTransform))
            break;
        cell->node()->setRectangle({0, 1}, {1, 1}, {0.5, 1}, {}, {0, double(BaseCellH)});
        m_cells << cell;
        m_records << noRecord;
    }
    m_records.fill(noRecord);
    place();
}

void ui_loop_page::onRectChange()
{
    if (m_count > 0)
        makeCells();
}

void ui_loop_page::place()
{
    if (m_count != count())
        return makeCells();
    const int cells = int(m_cells.size());
    const double offset = Scroll()->offset().y();
    const int first = cells < m_count ? std::max(0, int(offset / BaseCellH)) - 1 : 0;
    ViewPortTransform->setAnchoredPosition({0, offset - double(first) * BaseCellH});
    for (int record = first; record < first + cells; ++record) {
        const int cell = (record + cells) % cells;
        if (m_records[cell] == record)
            continue;
        fill(cell, record);
    }
    for (int cell = 0; cell < cells; ++cell)
        m_cells[cell]->node()->setAnchoredPosition({0, -double(m_records[cell] - first) * BaseCellH});
}

void ui_loop_page::fill(qsizetype cell, int record)
{
    const bool isAnother = std::exchange(m_records[cell], record) != record;
    const bool exists = this->exists(record);
    if (exists)
        fillCell(m_cells[cell], record, isAnother);
    if (m_cells[cell]->isVisible() != exists)
        m_cells[cell]->SetIsVisible(exists);
}

void ui_loop_page::UpdateCellContent()
{
    if (m_count != count())
        return makeCells();
    for (qsizetype cell = 0; cell < m_cells.size(); ++cell)
        fill(cell, m_records[cell]);
}

int ui_loop_page::recordOf(const ui_item *cell) const
{
    return m_records.value(m_cells.indexOf(cell), noRecord);
}
