/*
 * Puts together one panel with its little buttons, text and arrow, a log-out head, a bottom bar, a
 * page of rows and a tail. Clicking a row changes the style of the panel's head, and the event of
 * the head's button flips the OpenSecretBTN state. The parts are made one by one and handed to the
 * panel through its setters.
 */
#include "bimkit/panel/ui_icon_base.h"
#include "bimkit/panel/ui_little_anim_arrow.h"
#include "bimkit/panel/ui_little_button.h"
#include "gallery/frame/KitPage.h"
#include "planned/bimkit/rows/ui_item_icon.h"
#include "platform/graphics/Picture.h"
#include "platform/tree/Graphics.h"

using namespace ui_corvane;

EXHIBIT(KitPanel)
{
    ui_panel *panel = openKitPanel(page, "B2 機房");
    panel->node()->setSizeDelta({480, 0}); // leaves room for the little widgets beside it
    using Button = ui_little_button::Attribute;
    panel->LittleGroup()->AddButton(makeKit<ui_little_button>(
        {Button::sprite(Exhibit::icon("New_修繕")), Button::EnableText(true), Button::num("2")}));
    panel->LittleGroup()->AddButton(makeKit<ui_little_button>({Button::sprite(Exhibit::icon("New_Move"))}));

    using Text = ui_little_text::Attribute;
    auto *text = makeKit<ui_little_text>({Text::text("圖層"), Text::Style(ui_little_text::STYLE::中文靠左),
                                          Text::OnClick([] { Exhibit::told("OnClick", "圖層"); })});
    // Being under the panel's node and being known to the panel are two separate steps. The arrow
    // and the log-out head need both as well.
    text->node()->setParentNode(panel->node());
    panel->SetLittleText(text);
    auto *arrow = makeKit<ui_little_anim_arrow>({ui_little_anim_arrow::Attribute::isPlay(true)});
    arrow->node()->setParentNode(panel->node());
    arrow->node()->setAnchoredPosition({0, -130});
    panel->SetLittleArrow(arrow);

    auto *logout = ui_helper::Load("ui_page/ui_page_head_style1")->component<ui_page_head>();
    logout->SetHead(QString("登出"));
    // Hidden before the panel gets it, so the head isn't seen until something makes it visible.
    logout->SetIsVisible(false);
    logout->node()->setParentNode(panel->node());
    logout->node()->setRectangle({0, 1}, {1, 1}, {0.5, 1}, {0, -80}, {0, 80});
    panel->SetLogoutBTN(logout);

    auto *bar = makeKit<ui_panel_bottom>({ui_panel_bottom::Attribute::Spacing(10)});
    panel->SetBottom(bar);
    for (const char *icon : {"wifi-off", "New_Move", "arrow-repeat"}) {
        auto *button = makeKit<ui_icon_base>({});
        // The picture to change is the one on the button's first child. constFirst() needs a list
        // that isn't empty, so the kit's button must have a child here.
        Graphics::picture(button->node()->children().constFirst())->setSprite(Exhibit::icon(icon));
        bar->AddChild(button);
    }
    auto *heads = ui_helper::Load<ui_page>("heads");
    panel->AddChild(heads);
    // The order matters, as a name's index is cast to HEAD_STYLE below: "btn_text" at index 2
    // picks the style with the value 2. Moving or inserting a name shifts the styles of the names
    // after it.
    const QStringList names{"text_close",    "close_text", "btn_text",  "text_btn",
                            "icon_text_btn", "text_arrow", "icon_text", "arrow_icon_text"};
    for (int style = 0; style < names.size(); ++style) {
        // style is captured by value, so each row keeps its own index after the loop has gone on.
        heads->AddChild(makeKit<ui_item_icon>({ui_nest::Attribute::ui_Headtext(names[style]),
                                               ui_item::Attribute::OnClick([panel, style](ui_item *) {
                                                   panel->SetHeadStyle(ui_panel::HEAD_STYLE(style));
                                               }),
                                               ui_image_set::Attribute::SetIcon(Exhibit::icon("New_Edit")),
                                               ui_item::Attribute::DestroyLine(false)}));
    }
    panel->SetEnableTail(true);
    // Reads the state at the time of the click and sets the opposite, so no copy of it has to be
    // kept here.
    panel->OnClick_HeadPanelBTN.add([panel] { panel->SetOpenSecretBTN(!panel->OpenSecretBTN()); });
    panel->AddChild_Tail(makeKit<ui_item_icon>({ui_nest::Attribute::ui_Headtext("Tail")}));
}
