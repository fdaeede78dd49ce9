/*
 * Shows the label plain, with an icon and background, aligned in grey, with coloured text and a
 * click, and with a set height.
 */
#include "gallery/frame/Exhibit.h"
#include "ui/widgets/display/UILabel.h"

EXHIBIT(UILabel)
{
    const QColor primary = ColorRainbow::Color(ColorToolEnum::PrimaryColor);
    page.add("plain", UILabel::Load({.Text = "附件上傳"}));
    // The icon is a pair of sprite and tint, whereas Color belongs to the label.
    page.add("Icon, Color", UILabel::Load({.Text = "流程控制",
                                           .Color = Qt::white,
                                           .Icon = std::pair(Exhibit::icon("New_fa_random"), primary)}));
    page.add("LowerLeft, grey",
             UILabel::Load(
                 {.Text = "設備", .Alignment = TextAnchor::LowerLeft, .TextColor = QColor(128, 128, 128)}));
    // The colour tag is read as markup only with SupportRickText on; otherwise it would appear as
    // text.
    page.add("SupportRickText, OnClick", UILabel::Load({.Text = "廠商名稱: <color=#00A3F4>大新水電</color>",
                                                        .Color = Qt::white,
                                                        .OnClick = [] { Exhibit::told("OnClick"); },
                                                        .SupportRickText = true}));
    page.add("Height 60", UILabel::Load({.Text = "設備資訊 (3)", .Color = Qt::white, .Height = 60}));
}
