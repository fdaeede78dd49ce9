#include "planned/bimkit/pages/ui_loop_page_ui_item_lable.h"

#include "bimkit/kit/ui_helper.h"

using namespace ui_corvane;
using Row = ui_item_lable::Attribute;

void ui_loop_page_ui_item_lable::AddChild(ui_item_lable::STYLE ChildStyle, const List &L_Data, bool Highlight,
                                          bool DestroyLine, const Arrow::Options &Options)
{
    m_data = L_Data;
    m_options = {Row::Style(ChildStyle), Row::Highlight(Highlight), Row::DestroyLine(DestroyLine),
                 Row::SetArrow(Options)};
    show(m_data);
}

void ui_loop_page_ui_item_lable::Enable_SelectMode(int DefaultSelect, const QColor &HighlightColor)
{
    Select = DefaultSelect;
    m_highlightColor = HighlightColor;
    UpdateCellContent();
}

ui_item *ui_loop_page_ui_item_lable::makeCell(const QString &ui_id)
{
    auto *row = ui_helper::Load<ui_item_lable>(ui_id);
    if (!row)
        return nullptr;
    row->SetAttribute(m_options);
    row->OnClick.add([this, row](ui_item *) {
        Select = recordOf(row);
        if (m_highlightColor)
            UpdateCellContent();
        OnClick_Child.raise(row);
    });
    return row;
}

void ui_loop_page_ui_item_lable::fillCell(ui_item *cell, int record, bool)
{
    auto *row = static_cast<ui_item_lable *>(cell);
    const Data &data = m_data->at(record);
    row->SetHeadtext(data.ui_headtext);
    row->SetText(data.text);
    if (!m_highlightColor)
        return;
    const bool selected = record == Select;
    row->Set_IconAttribute({IconAttribute::Color(ui_item::colorOf(selected))});
    row->SetBackgroundColor(selected ? *m_highlightColor : QColor(255, 255, 255, 0));
}
