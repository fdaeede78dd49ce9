/*
 * Shows the picker of search conditions with different numbers of names and ways of choosing, and
 * the search box with a placeholder and with a text. The pickers work on shared cells, which hold
 * what is on.
 */
#include "ui/search/UISearchPicker.h"

#include "gallery/frame/Exhibit.h"
#include "ui/search/UISearchBox.h"

EXHIBIT(UISearchPicker)
{
    // chosen is an index into names, and a negative one leaves all cells off. The cell is turned
    // on before the picker is loaded, so the picker starts with it.
    const auto show = [&](const QString &caption, const QStringList &names, int chosen, bool all = true) {
        const auto cells = UISearchPicker::CellsOf(names);
        if (chosen >= 0)
            cells[chosen]->IsOn = true;
        auto *picker = UISearchPicker::Load("座落 區域", cells, all);
        picker->OnValueChanged = [] { Exhibit::told("OnValueChanged"); };
        page.add(caption, picker);
    };
    const QStringList names{"機房", "停車場", "特別長的區域名稱寫不下就會被省略", "大廳", "屋頂"};
    show("more than one row", names, 0);
    // The cell at index 3 comes after the long name, which is meant to push it beyond the first
    // row.
    show("one is on behind the first row", names, 3);
    show("one row, without SupportSelectAll", names.first(2), -1, false);
    const auto cells = UISearchPicker::CellsOf(names.first(3));
    for (const auto &cell : cells) {
        // Here the cells report for themselves, with their name and new state, instead of the
        // picker reporting for all of them.
        cell->OnValueChanged = [](bool isOn, const UISearchPicker::CellData &cell, UISearchPicker *) {
            Exhibit::told("CellData.OnValueChanged", isOn, cell.Name);
        };
    }
    page.add("one choice", UISearchPicker::Load("座落 區域", cells, true, false, false));
    // There are no cells to index, so chosen has to be negative.
    show("none", {}, -1, false);
}

EXHIBIT(UISearchBox)
{
    page.add("Placeholder", UISearchBox::Load({}, "設備名稱, 設備編號"));
    page.add("Text", UISearchBox::Load("泵浦"));
}
