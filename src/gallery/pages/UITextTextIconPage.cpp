/*
 * Shows rows of two texts with both icons, the first alone, the second alone, and none. The icons
 * report through callbacks that told makes for them, while the row with only the first icon
 * answers a tap on itself by changing that icon.
 */
#include "gallery/frame/Exhibit.h"
#include "gallery/frame/Text.h"
#include "ui/widgets/rows/UITextTextIcon.h"

EXHIBIT(UITextTextIcon)
{
    // Makes a callback that remembers which name to report. The name is captured by value, since
    // the parameter is gone once told returns; the pointer itself stays good because the callers
    // pass string literals, which live as long as the program.
    const auto told = [](const char *what) {
        return [what](UITextTextIcon *row) { Exhibit::told(what, row->Left()); };
    };
    const Sprite detail = Exhibit::icon("New_FacilityDetail"), trash = Exhibit::icon("New_Trash");
    page.add("two icons, both marks",
             UITextTextIcon::Load({.Left = "揚水泵浦",
                                   .Right = {true, true, "3021 <color=#299BD2>(2-1)</color>"},
                                   .Icon0 = detail,
                                   .Icon1 = trash,
                                   .OnClick_Icon0 = told("OnClick_Icon0"),
                                   .OnClick_Icon1 = told("OnClick_Icon1")}));
    page.add("first icon only",
             UITextTextIcon::Load({.Left = "2 號泵浦啟動後有金屬摩擦聲，壓力表指針擺動 - 陳志明",
                                   .Right = {.Text = "顯示QR"_text},
                                   .Icon0 = detail,
                                   .OnClick = [=](UITextTextIcon *row) {
                                       // Sets the same trash icon at each tap and never the first
                                       // one again, so only the first tap makes a visible change.
                                       row->SetIcon(UITextTextIcon::SVGIMG::Icon0, trash);
                                   }}));
    page.add("second icon only, inner lines",
             UITextTextIcon::Load({.Left = "施工驗收"_text,
                                   .Right = {.Text = "無資料"_text},
                                   .Icon1 = Exhibit::icon("New_fa_bell-solid"),
                                   .OnClick_Icon1 = told("OnClick_Icon1"),
                                   .ShowInnerLines = true,
                                   .Icon = Exhibit::icon("New_fa_clipboard-check-solid"),
                                   .Icon1Color = ColorRainbow::Color("badge")}));
    // One left text holds both lines: the break splits them and the colour tag greys the second,
    // for which SupportRichTextL is set.
    page.add("no icon", UITextTextIcon::Load({.Left = "修繕結案\n<color=#9D9D9D>修繕工作已完成</color>",
                                              .Right = {.Text = "已結案"_text},
                                              .SupportRichTextL = true,
                                              .Interactable = false}));
}
