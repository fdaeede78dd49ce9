/*
 * Shows headings and times from a shared list. AddChild stores the list before show(), because
 * fillCell reads m_data for each record it is given.
 */
#include "planned/bimkit/pages/ui_msg_page.h"

#include "bimkit/kit/ui_helper.h"
#include "planned/bimkit/rows/ui_msg_cell.h"

using namespace ui_corvane;

void ui_msg_page::AddChild(const List &L_Data)
{
    m_data = L_Data;
    show(m_data);
}

ui_item *ui_msg_page::makeCell(const QString &ui_id) { return ui_helper::Load<ui_msg_cell>(ui_id); }

void ui_msg_page::fillCell(ui_item *cell, int record, bool)
{
    const Data &data = m_data->at(record);
    cell->SetHeadtext(data.ui_headtext);
    static_cast<ui_msg_cell *>(cell)->SetDateTime(data.time);
}
