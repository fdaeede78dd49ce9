/*
 * Shows a shared list of texts in rows that makeCell supplies and fillCell fills from a record.
 * AddChild takes the list together with the look of the rows, and Select marks one record by its
 * index, not by its row.
 */
#pragma once

#include "planned/bimkit/pages/ui_loop_page.h"
#include "planned/bimkit/rows/ui_item_lable.h"

namespace ui_corvane {

// A long list of texts, of which one may be selected.
class ui_loop_page_ui_item_lable : public ui_loop_page {
    Q_OBJECT

public:
    struct Data {
        QString ui_headtext, text;
    };
    using List = std::shared_ptr<QList<Data>>;

    Event<ui_item_lable *> OnClick_Child;
    int Select = 0; // the selected record

    using ui_loop_page::AddChild;
    // The using line above keeps the base's AddChild overloads visible, which this declaration
    // would otherwise hide.
    void AddChild(ui_item_lable::STYLE ChildStyle, const List &L_Data, bool Highlight = true,
                  bool DestroyLine = false, const Arrow::Options &Options = {});
    // Hands out the shared pointer itself, so edits made through it change the list that the page
    // holds.
    const List &L_Data() const { return m_data; } // shared with the caller

    void Enable_SelectMode(int DefaultSelect, const QColor &HighlightColor);

    struct Attribute : ui_loop_page::Attribute {
        using Page = ui_loop_page_ui_item_lable;
        static AttributeOption OnClick_Child(const std::function<void(ui_item_lable *)> &Action)
        {
            return {193, &Page::OnClick_Child, Action};
        }
        static AttributeOption Enable_SelectMode(int DefaultSelect, const QColor &HighlightColor)
        {
            return {194, &Page::Enable_SelectMode, DefaultSelect, HighlightColor};
        }
    };

protected:
    ui_item *makeCell(const QString &ui_id) override;
    void fillCell(ui_item *cell, int record, bool isAnother) override;

private:
    List m_data;
    AttributeOptions m_options; // for all rows
    // Optional, so that having no colour differs from every real colour.
    std::optional<QColor> m_highlightColor;
};

} // namespace ui_corvane
