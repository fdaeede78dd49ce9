/*
 * Offers rows that open a picker and take over its choice. Each row keeps its current index in a
 * shared integer, which the picker is opened with and the callback updates, so opening the row
 * again starts from the last choice.
 */
#include "ui/pickers/UIPicker.h"

#include "gallery/frame/Exhibit.h"
#include "ui/widgets/display/UILine.h"
#include "ui/widgets/rows/UITextTextXL.h"

EXHIBIT(UIPicker)
{
    QStringList rooms;
    // Ten floors with four doors give 40 rooms; odd doors are in A, even ones in B. Index 30,
    // chosen below, is 7 * 4 + 2 and so the third door on the eighth floor of the loop: "A棟
    // 12F之3".
    for (int floor = 5; floor <= 14; ++floor) {
        for (int door = 1; door <= 4; ++door)
            rooms << QString("%1棟 %2F之%3").arg(door % 2 ? "A" : "B").arg(floor).arg(door);
    }
    const auto add = [&](const QString &label, const QStringList &list, int chosen) {
        const auto index = std::make_shared<int>(chosen);
        // value() gives an empty text for an index outside the list, which covers both the -1 and
        // the empty list below.
        page.add(UITextTextXL::Load({.Left = label,
                                     .Right = list.value(chosen),
                                     .OnClick =
                                         [=](UITextTextXL *row) {
                                             // The arrow is turned before the picker opens and
                                             // turned back in the callback whether or not
                                             // something was chosen.
                                             row->SetOpenDropdown(true);
                                             // The last argument is true for lists of more than
                                             // ten entries, which here applies to the rooms alone.
                                             UIPicker::Open(
                                                 list, *index,
                                                 [=](bool changed, const QString &text, int place) {
                                                     Exhibit::told("Callback", changed, text, place);
                                                     row->SetOpenDropdown(false);
                                                     // Without a change the row keeps its text and index.
                                                     if (changed) {
                                                         *index = place;
                                                         row->SetRightTXT(text);
                                                     }
                                                 },
                                                 list.size() > 10);
                                         },
                                     .ShowDropdown = true}));
        page.add(UILine::Load());
    };
    add("住戶", rooms, 30);
    add("性別", {"先生", "小姐"}, 1);
    // -1 means that nothing is chosen yet.
    add("系統類別", {"機電設備/給水", "消防設備/消防栓", "電氣設備/低壓配電暨緊急發電機自動切換設備"}, -1);
    add("無資料", {}, 0);
}
