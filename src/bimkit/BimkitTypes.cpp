#include "bimkit/BimkitTypes.h"

#include "bimkit/detail/DetailPanelHelper.h"
#include "bimkit/kit/KitUnits.h"
#include "bimkit/kit/PressButton.h"
#include "bimkit/kit/ui_highlight.h"
#include "bimkit/menu/UILeftPanel.h"
#include "bimkit/pages/ui_fold_page.h"
#include "bimkit/pages/ui_group_fold.h"
#include "bimkit/pages/ui_group_lable.h"
#include "bimkit/pages/ui_group_none.h"
#include "bimkit/pages/ui_group_title.h"
#include "bimkit/pages/ui_loop_page_ui_item_lable.h"
#include "bimkit/pages/ui_loop_page_ui_item_lable_mode.h"
#include "bimkit/pages/ui_loop_page_ui_item_num.h"
#include "bimkit/pages/ui_msg_page.h"
#include "bimkit/panel/ui_icon_base.h"
#include "bimkit/panel/ui_little_button.h"
#include "bimkit/panel/ui_panel.h"
#include "bimkit/panel/ui_panel_head_arrow.h"
#include "bimkit/pictures/ui_camera_shot.h"
#include "bimkit/pictures/ui_image_view_draw.h"
#include "bimkit/pictures/ui_image_view_item.h"
#include "bimkit/pictures/ui_map.h"
#include "bimkit/rows/ui_detail_content.h"
#include "bimkit/rows/ui_detail_fold_group.h"
#include "bimkit/rows/ui_item_num.h"
#include "bimkit/rows/ui_item_switch.h"
#include "bimkit/rows/ui_item_textbox.h"
#include "bimkit/rows/ui_msg_BIM.h"
#include "bimkit/rows/ui_msg_cell.h"
#include "bimkit/rows/ui_select_truefalse.h"
#include "bimkit/rows/ui_toggle_check.h"
#include "bimkit/rows/ui_toggle_color.h"
#include "bimkit/rows/ui_toggle_field.h"
#include "bimkit/rows/ui_toggle_select.h"
#include "ui/UiTypes.h"

#include <QQmlEngine>

using namespace ui_corvane;

// The widgets of the panels, whose names begin with a capital in templates: Ui_item.
template<class... Widgets> static void registerWidgets()
{
    const auto name = [](const QMetaObject &type) {
        QByteArray name = QByteArray(type.className()).split(':').constLast();
        name[0] = QChar(name[0]).toUpper().toLatin1();
        return name;
    };
    (qmlRegisterType<Widgets>("Caretaker", 1, 0, name(Widgets::staticMetaObject).constData()), ...);
}

void registerBimkitTypes()
{
    registerUiTypes();
    qmlRegisterType<ArrowAnim>("Caretaker", 1, 0, "ArrowAnim");
    qmlRegisterType<UILeftPanel>("Caretaker", 1, 0, "UILeftPanel");
    qmlRegisterType<UIPageBIM>("Caretaker", 1, 0, "UIPageBIM");
    qmlRegisterType<DetailPanelHelper>("Caretaker", 1, 0, "DetailPanelHelper");
    registerWidgets<KitUnits, PressButton, ui_fix_text, ui_highlight>();
    registerWidgets<ui_camera_shot, ui_image_view, ui_image_view_item, ui_image_view_draw, ui_map>();
    registerWidgets<ui_item_icon, ui_item_num, ui_item_lable, ui_item_switch, ui_item_textbox, ui_msg_BIM,
                    ui_msg_cell, ui_select_truefalse, ui_select_type, ui_toggle_check, ui_toggle_color,
                    ui_toggle_field, ui_toggle_select, ui_detail_content, ui_detail_full_content,
                    ui_detail_fold_group>();
    registerWidgets<ui_group_fold, ui_group_lable, ui_group_none, ui_group_title, ui_page_head, ui_page,
                    ui_fold_page, ui_loop_page_ui_item_lable, ui_loop_page_ui_item_lable_mode,
                    ui_loop_page_ui_item_num, ui_msg_page>();
    registerWidgets<ui_icon_base, ui_panel_bottom, ui_little_text, ui_little_group, ui_little_button,
                    ui_little_anim_arrow, ui_panel_head, ui_panel_head_arrow, ui_panel>();
}
