#include "bimkit/pages/ui_loop_page_ui_item_lable_mode.h"
#include "gallery/frame/KitPage.h"

using namespace ui_corvane;

EXHIBIT(KitList)
{
    using List = ui_loop_page_ui_item_lable_mode;
    auto *list = openKitPage<List>(page, "10,000 rows");
    const auto parts = std::make_shared<QList<List::Data>>();
    for (int i = 0; i < 10000; ++i)
        *parts << List::Data{QString("泵浦 %1").arg(i), QString("B%1").arg(i % 3 + 1), List::SELECT(i % 3)};
    list->AddChild(ui_item_lable::STYLE::Left_Right, parts);
    list->OnClick_Child.add([parts](int record, ui_select_type *, ui_item_lable *) {
        Exhibit::told("OnClick_Child", record, int(parts->at(record).Select));
    });
}
