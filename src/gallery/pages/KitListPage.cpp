/*
 * Fills list pages from data instead of from ready-made rows. Each exhibit builds a shared list of
 * Data and hands it to the page with AddChild(), and the first three also report clicks or
 * changes.
 */
#include "gallery/frame/KitPage.h"
#include "planned/bimkit/pages/ui_loop_page_ui_item_lable.h"
#include "planned/bimkit/pages/ui_loop_page_ui_item_lable_mode.h"
#include "planned/bimkit/pages/ui_loop_page_ui_item_num.h"
#include "planned/bimkit/pages/ui_msg_page.h"

using namespace ui_corvane;

EXHIBIT(KitList)
{
    using List = ui_loop_page_ui_item_lable_mode;
    auto *list = openKitPage<List>(page, "10,000 rows");
    const auto parts = std::make_shared<QList<List::Data>>();
    // The remainder of i sets both the floor and the selection: row 4 gets "B2", as 4 % 3 + 1 = 2,
    // and the SELECT value 1.
    for (int i = 0; i < 10000; ++i)
        *parts << List::Data{QString("泵浦 %1").arg(i), QString("B%1").arg(i % 3 + 1), List::SELECT(i % 3)};
    list->AddChild(ui_item_lable::STYLE::Left_Right, parts);
    // The handler holds a share of parts, so the records outlive this function. The record number
    // has to be an index into parts, as at() needs one in range.
    list->OnClick_Child.add([parts](int record, ui_select_type *, ui_item_lable *) {
        Exhibit::told("OnClick_Child", record, int(parts->at(record).Select));
    });
}

EXHIBIT(KitTexts)
{
    using List = ui_loop_page_ui_item_lable;
    auto *list = openKitPage<List>(page, "Texts, one of them selected");
    const auto floors = std::make_shared<QList<List::Data>>();
    // floor % 4 + 2 stays between 2 and 5: floor 3 gets 5 and floor 4 gets 2.
    for (int floor = 1; floor <= 30; ++floor)
        *floors << List::Data{QString("%1F").arg(floor), QString("%1 戶").arg(floor % 4 + 2)};
    list->Enable_SelectMode(2, "#1F6F8B");
    list->AddChild(ui_item_lable::STYLE::Left_Right, floors);
    list->OnClick_Child.add([](ui_item_lable *row) { Exhibit::told("OnClick_Child", row->ui_Headtext()); });
}

EXHIBIT(KitNumbers)
{
    using List = ui_loop_page_ui_item_num;
    auto *list = openKitPage<List>(page, "Numbers");
    const auto categories = std::make_shared<QList<List::Data>>();
    // size() is read before the new entry is in the list. The first gets 0 * 137 + 4 = 4 and true,
    // the second 141 and false, and the fourth 415 and true again.
    for (const char *name :
         {"管", "風管", "電纜架", "機械設備", "燈具", "灑水頭", "牆", "樓板", "門", "結構柱"})
        *categories << List::Data{name, int(categories->size() * 137 + 4), categories->size() % 3 == 0};
    list->AddChild(categories, true, false, true, Words::none);
    list->OnValueChanged_Child.add(
        [](ui_item_num *row) { Exhibit::told("OnValueChanged_Child", row->ui_Headtext()); });
}

EXHIBIT(KitMessages)
{
    auto *list = openKitPage<ui_msg_page>(page, "Messages");
    const auto messages = std::make_shared<QList<ui_msg_page::Data>>();
    for (int day = 1; day <= 28; ++day)
        *messages << ui_msg_page::Data{QString("%1 號泵浦軸封滴水").arg(day),
                                       DateTime(2020, 9, day, 8, 5, 9)};
    list->AddChild(messages);
}
