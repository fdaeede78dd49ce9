#pragma once

#include "planned/bimkit/pages/ui_loop_page.h"
#include "planned/bimkit/rows/ui_item_lable.h"

namespace ui_corvane {

// A long list of objects with a display mode, which can be changed after a tap.
class ui_loop_page_ui_item_lable_mode : public ui_loop_page {
    Q_OBJECT

public:
    using SELECT = ui_select_type::SELECT;
    struct Data {
        QString ui_headtext, text;
        SELECT Select = SELECT::EyeOn;
        bool IsSelect = false; // its selector is open
    };
    using List = std::shared_ptr<QList<Data>>;
    using Listener = std::function<void(int, ui_select_type *, ui_item_lable *)>;

    Event<int, ui_select_type *, ui_item_lable *> OnClick_Child; // raised when the mode of a record changes
    bool MultiSelect = true;                                     // several selectors may be open

    using ui_loop_page::AddChild;
    void AddChild(ui_item_lable::STYLE ChildStyle, const List &L_Data, bool Highlight = true,
                  bool DestroyLine = false, const Arrow::Options &Options = {});
    const List &L_Data() const { return m_data; } // shared with the caller
    static Sprite ConvertSelectToSprite(SELECT mode);

    struct Attribute : ui_loop_page::Attribute {
        using Page = ui_loop_page_ui_item_lable_mode;
        static AttributeOption MultiSelect(bool multi) { return {195, &Page::MultiSelect, multi}; }
        static AttributeOption OnClick_Child(const Listener &Action)
        {
            return {196, &Page::OnClick_Child, Action};
        }
    };

protected:
    ui_item *makeCell(const QString &ui_id) override;
    void fillCell(ui_item *cell, int record, bool isAnother) override;

private:
    AttributeOptions selectorOptions(int record, ui_item_lable *row);
    void setOpen(int record, bool open);
    void choose(int record, SELECT mode, ui_select_type *selector, ui_item_lable *row);

    List m_data;
    AttributeOptions m_options; // for all rows
    int curSelect = -1;         // the record whose selector was opened last
};

} // namespace ui_corvane
