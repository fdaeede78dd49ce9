#pragma once

#include "planned/bimkit/pages/ui_loop_page.h"
#include "planned/bimkit/rows/ui_item_num.h"

namespace ui_corvane {

// A long list of names with numbers, each of which may be shown or hidden by a button.
class ui_loop_page_ui_item_num : public ui_loop_page {
    Q_OBJECT

public:
    struct Data {
        QString ui_headtext;
        int num = 0;
        bool IsSelect = false; // the button is on
    };
    using List = std::shared_ptr<QList<Data>>;
    using Listener = std::function<void(ui_item_num *)>;

    Event<ui_item_num *> OnClick_Child;
    Event<ui_item_num *> OnValueChanged_Child; // not raised if several can be on
    bool MultiSelect = true;

    using ui_loop_page::AddChild;
    void AddChild(const List &L_Data, bool Highlight, bool DestroyLine, bool EnableShowBTN, Words IconText);
    const List &L_Data() const { return m_data; } // shared with the caller

    struct Attribute : ui_loop_page::Attribute {
        using Page = ui_loop_page_ui_item_num;
        static AttributeOption OnClick_Child(const Listener &Action)
        {
            return {197, &Page::OnClick_Child, Action};
        }
        static AttributeOption MultiSelect(bool multi) { return {198, &Page::MultiSelect, multi}; }
        static AttributeOption OnValueChanged_Child(const Listener &Action)
        {
            return {199, &Page::OnValueChanged_Child, Action};
        }
    };

protected:
    ui_item *makeCell(const QString &ui_id) override;
    void fillCell(ui_item *cell, int record, bool isAnother) override;

private:
    void flip(int record, ui_item_num *row);

    List m_data;
    AttributeOptions m_options; // for all rows
};

} // namespace ui_corvane
