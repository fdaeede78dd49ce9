/*
 * Lists names with numbers and a button each, whose state lives in the shared records and not in
 * the rows. A press goes through flip, which changes m_data, and fillCell copies the record to the
 * row.
 */
#include "planned/bimkit/pages/ui_loop_page_ui_item_num.h"

#include "bimkit/kit/ui_helper.h"

using namespace ui_corvane;
using Number = ui_item_num::Attribute;

void ui_loop_page_ui_item_num::AddChild(const List &L_Data, bool Highlight, bool DestroyLine,
                                        bool EnableShowBTN, Words IconText)
{
    m_data = L_Data;
    m_options = {Number::EnableShowBTN(EnableShowBTN),
                 Number::EnableIconText(IconText != Words::none, IconText), Number::Highlight(Highlight),
                 Number::DestroyLine(DestroyLine)};
    show(m_data);
}

ui_item *ui_loop_page_ui_item_num::makeCell(const QString &ui_id)
{
    auto *row = ui_helper::Load<ui_item_num>(ui_id);
    if (!row)
        return nullptr;
    row->SetAttribute(m_options);
    row->OnClick.add([this, row](ui_item *) { OnClick_Child.raise(row); });
    // The record is looked up at the time of the press, since the row may show a different one by
    // then. The button's own value is ignored, as flip inverts the record.
    row->OnValueChanged_ShowBTN.add([this, row](bool) { flip(recordOf(row), row); });
    return row;
}

void ui_loop_page_ui_item_num::fillCell(ui_item *cell, int record, bool)
{
    auto *row = static_cast<ui_item_num *>(cell);
    const Data &data = m_data->at(record);
    row->SetHeadtext(data.ui_headtext);
    row->SetNum(data.num);
    row->SetIsOn_ShowBTN(data.IsSelect);
}

void ui_loop_page_ui_item_num::flip(int record, ui_item_num *row)
{
    if (!exists(record))
        return;
    // Read before the flags are cleared, so that pressing the button of the record that is on
    // turns it off: true gives on = false, and no record is on afterwards.
    const bool on = !m_data->at(record).IsSelect;
    if (!MultiSelect) {
        for (Data &data : *m_data)
            data.IsSelect = false;
    }
    (*m_data)[record].IsSelect = on;
    if (MultiSelect)
        return;
    // Listeners find the records already changed, but this comes before the rows are refreshed.
    OnValueChanged_Child.raise(row);
    UpdateCellContent();
}
