/*
 * Holds four gallery pages for the rows of the viewer menu: buttons, the other row kinds, toggle
 * groups under each rule, and toggles with icons. Each row is made by a static loader and its node
 * is added to the page under a caption. Toggles are tied together by a shared group object, while
 * the other rows report through their own handlers.
 */
#include "gallery/frame/Exhibit.h"
#include "planned/ui/items/UIItemImage.h"
#include "planned/ui/items/UIItemInputField.h"
#include "planned/ui/items/UIItemSwitch.h"
#include "planned/ui/items/UIItemTitleSub.h"
#include "planned/ui/items/UIItem_TextLR_Dropdown.h"
#include "ui/viewerkit/UIItemBase.h"
#include "ui/viewerkit/UIItemToggle.h"

EXHIBIT(UIItemBase)
{
    // The row is passed in, so one handler serves all three buttons and tells them apart by their
    // text.
    const auto click = [](UIItemBase *row) { Exhibit::told("OnClick_Response", row->Text()); };
    const QColor primary = ColorRainbow::Color(ColorToolEnum::PrimaryColor);
    page.caption("arrowS, left");
    page.add(UIItemBase::Load_Button({.Text = "樓層",
                                      .Style = UIItemBase::StyleEnum::arrowS,
                                      .Alignment = TextAnchor::MiddleLeft,
                                      .OnClick_Response = click,
                                      .Icon = Exhibit::icon("New_樓層"),
                                      .IconColor = primary})
                 ->node());
    page.caption("arrowR, centred");
    page.add(UIItemBase::Load_Button({.Text = "結構柱",
                                      .Style = UIItemBase::StyleEnum::arrowR,
                                      .OnClick_Response = click,
                                      .Icon = Exhibit::icon("New_透視"),
                                      .IconColor = primary})
                 ->node());
    // No Style is given, so this row shows the default one.
    page.caption("not Interactable");
    page.add(UIItemBase::Load_Button({.Text = "透視管路",
                                      .Alignment = TextAnchor::MiddleLeft,
                                      .OnClick_Response = click,
                                      .Interactable = false})
                 ->node());
}

EXHIBIT(MenuRows)
{
    const Sprite icon = Exhibit::icon("New_Edit");
    // Takes the base type, so any row kind that derives from UIItemBase can be shown with the same
    // call.
    const auto show = [&](const char *caption, const UIItemBase *row) {
        page.caption(caption);
        page.add(row->node());
    };
    show("a heading", UIItemBase::Load_Lable({.Text = "揚水泵浦 3021"}));
    show("a text", UIItemBase::Load_Text({.Text = "每日巡檢一次", .Icon = icon}));
    show("two texts", UIItem_TextLR::Load_TextLR({.TextL = "廠牌",
                                                  .TextR = "川源",
                                                  .Style = UIItemBase::StyleEnum::arrowR,
                                                  .OnClick = [] { Exhibit::told("OnClick"); }}));
    // The handler gets the row as its base type. The cast down is valid because this handler is
    // only given to a dropdown row, and IsOn() exists there.
    show("to open", UIItem_TextLR_Dropdown::Load_TextLR_Dropdown(
                        {.TextL = "水電工程", .TextR = "3", .OnClick_Response = [](UIItem_TextLR *row) {
                             Exhibit::told("OnClick", static_cast<UIItem_TextLR_Dropdown *>(row)->IsOn());
                         }}));
    show("title and subtitle",
         UIItemTitleSub::Load_TitleSub(
             {.Title = "消防查驗", .Subtitle = "2024/09/10 大安消防設備", .Icon = icon}));
    show("a switch", UIItemSwitch::Load_Switch({.Text = "顯示管路", .IsOn = false, .OnChanged = [](bool on) {
                                                    Exhibit::told("OnChanged", on);
                                                }}));
    // The content type limits typing to decimal numbers, and TextR adds the unit.
    show("an input", UIItemInputField::Load_InputField(
                         {.Text = "出口壓力",
                          .Placeholder = "請輸入數值",
                          .ContentType = InputField::DecimalNumber,
                          .OnEndEdit = [](const QString &text) { Exhibit::told("OnEndEdit", text); },
                          .TextR = "kg/cm²"}));
    // MultiLineNewline lets the long text wrap and lets Enter start a new line.
    show("several lines", UIItemInputField::Load_InputField(
                              {.Text = "說明",
                               .Placeholder = "請輸入說明",
                               .InputText = "出口壓力偏低，已通知廠商；下週三上午更換軸封，請先停機。",
                               .LineType = UIItemInputField::MultiLineNewline}));
    const auto trash = [](UIItemImage *) { Exhibit::told("OnClick_Trash"); };
    // A new QImage has undefined pixels, so it is filled before use. The width stays 200: height
    // 60 gives a picture lower than wide, and 300 one higher than wide.
    const auto photo = [](int height) {
        QImage photo(200, height, QImage::Format_RGB32);
        photo.fill(QColor("#39AB4A"));
        return photo;
    };
    show("a low picture", UIItemImage::Load_Image({.Tex2D = photo(60), .OnClick_Trash = trash}));
    // Without OnClick_Trash, in contrast to the picture above.
    show("a high one", UIItemImage::Load_Image({.Tex2D = photo(300)}));
    // The URL points at the device itself and is meant to yield no picture, so this case needs no
    // outside server.
    show("none", UIItemImage::Load_Image({.URL = "http://127.0.0.1:9/none.jpg"}));
}

EXHIBIT(ToggleGroups)
{
    // Only the first pair names its type, and the braced ones take it from there. The four
    // captions come out as "one", "one, or none", "any number, or none" and "any number".
    for (const auto &[multi, off] : {std::pair(false, false), {false, true}, {true, true}, {true, false}}) {
        // Each round makes a new group, so a choice in one set leaves the other three alone.
        const auto group = std::make_shared<Welmar::UI::UIToggleGroup>();
        // Both rules are set before a toggle joins, so the group already follows them when the
        // first one comes in on.
        group->MultiToggle = multi;
        group->AllowToggleOff = off;
        page.caption(QString(multi ? "any number" : "one") + (off ? ", or none" : ""));
        // The group is still empty when the first toggle's arguments are built, so that one starts
        // on, even in the sets that allow none.
        for (const char *name : {"透視", "不透視", "不顯示"})
            page.add(UIItemToggle::Load({.Text = name, .Group = group, .IsOn = group->Toggles().isEmpty()})
                         ->node());
    }
}

EXHIBIT(UIItemToggle)
{
    const auto group = std::make_shared<Welmar::UI::UIToggleGroup>();
    // The first() call requires at least one toggle in on. Keep that in mind before setting
    // AllowToggleOff on this group, as the list could then be empty.
    group->OnChanged = [](const QList<IUIToggle *> &on, const QList<IUIToggle *> &off) {
        Exhibit::told("OnChanged", on.first()->Text(), off.size());
    };
    page.caption("one of three");
    for (const char *name : {"透視", "不透視", "不顯示"}) {
        // The icon name is built from the text, so 透視 asks for New_透視, and a new text here needs
        // an icon of the same name.
        page.add(UIItemToggle::Load({.Text = name,
                                     .Group = group,
                                     .IsOn = group->Toggles().isEmpty(),
                                     .Icon = Exhibit::icon(QString("New_") + name)})
                     ->node());
    }
}
