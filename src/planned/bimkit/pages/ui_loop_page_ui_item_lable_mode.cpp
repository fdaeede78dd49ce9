/*
 * Lists records that each carry a display mode, and lets a tap on a row open a selector for that
 * mode. The state lives in m_data and not in the rows, because a row can be given another record;
 * fillCell brings the row into line with the record it now shows. makeCell applies the options
 * stored by AddChild, so m_data and m_options are set before show(). The listeners built in
 * selectorOptions carry clicks and fades back to the records through choose and setOpen.
 */
#include "planned/bimkit/pages/ui_loop_page_ui_item_lable_mode.h"

#include "bimkit/kit/ui_helper.h"

using namespace ui_corvane;
using Row = ui_item_lable::Attribute;
using Selector = ui_select_type::Attribute;

Sprite ui_loop_page_ui_item_lable_mode::ConvertSelectToSprite(SELECT mode)
{
    return ui_helper::LoadSprite(mode == SELECT::Xray     ? EnumICON::ICON_Xray
                                 : mode == SELECT::EyeOff ? EnumICON::ICON_eye_off
                                                          : EnumICON::ICON_eye_on);
}

void ui_loop_page_ui_item_lable_mode::AddChild(ui_item_lable::STYLE ChildStyle, const List &L_Data,
                                               bool Highlight, bool DestroyLine,
                                               const Arrow::Options &Options)
{
    m_data = L_Data;
    // Style stands before SetArrow, because arrow options are applied only to an arrow that exists
    // and are not kept for a later one.
    m_options = {Row::Style(ChildStyle),
                 Row::Highlight(Highlight),
                 Row::DestroyLine(DestroyLine),
                 Row::SetArrow(Options),
                 Row::Set_IconAttribute({IconAttribute::Color(Qt::white), IconAttribute::Size(40, 40),
                                         IconAttribute::AnchoredPosition(35, 0)}),
                 Row::DirectionFadeOut(DIRECTION_FADE::left_to_right),
                 Row::FadeIn_Play(DIRECTION_FADE::right_to_left, float(node()->width()), 0)};
    show(m_data);
}

ui_item *ui_loop_page_ui_item_lable_mode::makeCell(const QString &ui_id)
{
    auto *row = ui_helper::Load<ui_item_lable>(ui_id);
    if (!row)
        return nullptr;
    row->SetAttribute(m_options);
    row->OnClick.add([this](ui_item *) {
        if (MultiSelect)
            return;
        // This only clears flags. With record 4 just opened (curSelect 4) and record 1 still open,
        // 1 becomes false, 4 stays true and closed records stay closed. With curSelect -1 every
        // flag is cleared.
        for (int record = 0; record < m_data->size(); ++record)
            (*m_data)[record].IsSelect &= record == curSelect;
        UpdateCellContent();
    });
    return row;
}

void ui_loop_page_ui_item_lable_mode::fillCell(ui_item *cell, int record, bool isAnother)
{
    auto *row = static_cast<ui_item_lable *>(cell);
    const Data &data = m_data->at(record);
    // An open selector stays only if the row still shows the same record and that record is still
    // open. Otherwise it goes at once and the row's content returns without a direction, since the
    // row may already stand for something else.
    if (row->select() && (isAnother || !data.IsSelect)) {
        row->select()->DestroyImmediateSelf(true); // the selector of the row's previous record
        row->FadeIn(0, DIRECTION_FADE::none);
    }
    row->SetHeadtext(data.ui_headtext);
    row->SetText(data.text);
    row->SetIcon(ConvertSelectToSprite(data.Select));
    // A selector that stayed only needs the current mode. Without one, the row gets new options:
    // they open a selector now if IsSelect is true, or wait for the next tap if it is false.
    if (row->select())
        row->select()->SetSelect(data.Select);
    else
        row->SetActive_ui_select_type(data.IsSelect, selectorOptions(record, row));
}

// The listeners capture the index of the record, so these options fit that record alone and must
// not be reused when the row shows another.
AttributeOptions ui_loop_page_ui_item_lable_mode::selectorOptions(int record, ui_item_lable *row)
{
    const auto choosing = [this, record, row](SELECT mode) {
        return [this, record, row, mode](ui_select_type *selector) { choose(record, mode, selector, row); };
    };
    const float width = float(node()->width());
    return {Selector::Sprite_Xray(ConvertSelectToSprite(SELECT::Xray)),
            Selector::Sprite_EyeOn(ConvertSelectToSprite(SELECT::EyeOn)),
            Selector::Sprite_EyeOff(ConvertSelectToSprite(SELECT::EyeOff)),
            Selector::Select(m_data->at(record).Select),
            Selector::OnClick_XrayBTN(choosing(SELECT::Xray)),
            Selector::OnClick_EyeOnBTN(choosing(SELECT::EyeOn)),
            Selector::OnClick_EyeOffBTN(choosing(SELECT::EyeOff)),
            Selector::OnStart_FadeIn([this, record](ui_select_type *) { setOpen(record, true); }),
            Selector::OnStart_FadeOut([this, record](ui_select_type *) { setOpen(record, false); }),
            Selector::FadeIn_Play(DIRECTION_FADE::left_to_right, width, 0),
            Selector::DirectionFadeOut(DIRECTION_FADE::right_to_left)};
}

// Keeps the record in step with its selector's fades. Closing leaves curSelect as it is; only
// opening moves it.
void ui_loop_page_ui_item_lable_mode::setOpen(int record, bool open)
{
    if (!exists(record))
        return;
    (*m_data)[record].IsSelect = open;
    if (open)
        curSelect = record;
}

void ui_loop_page_ui_item_lable_mode::choose(int record, SELECT mode, ui_select_type *selector,
                                             ui_item_lable *row)
{
    // The index was captured when the options were built, so it is checked again here. Choosing
    // the mode that the record already has changes nothing and raises no event.
    if (!exists(record) || m_data->at(record).Select == mode)
        return;
    (*m_data)[record].Select = mode;
    row->SetIcon(ConvertSelectToSprite(mode));
    curSelect = -1;
    OnClick_Child.raise(record, selector, row);
}
