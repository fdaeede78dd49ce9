#include "gallery/frame/Exhibit.h"
#include "ui/widgets/display/UILine.h"
#include "ui/widgets/rows/UITextTextXL.h"

EXHIBIT(UITextTextXL)
{
    const auto open = [](UITextTextXL *row) {
        row->SetOpenDropdown(!row->OpenDropdown());
        Exhibit::told("OnClick", row->LeftTXT(), row->OpenDropdown());
    };
    page.add("form", UITextTextXL::Load({.Left = "提報模式", .Right = "一般提報"}));
    page.add(UILine::Load());
    page.add(UITextTextXL::Load({.Left = "<color=#ff0000>*</color>提報人員",
                                 .Right = "工務組 早班",
                                 .OnClick = open,
                                 .ShowDropdown = true,
                                 .SupportRichTextL = true}));
    page.add("record",
             UITextTextXL::Load({.Left = "區名", .Right = "北區", .ColorRight = QColor(102, 103, 103)}));
    page.add("QR, DEL", UITextTextXL::Load({.Left = "設備編號", .Right = "3021", .QR = true, .DEL = true}));
    page.add("Icon, MiddleRight", UITextTextXL::Load({.Left = "抄送給",
                                                      .Right = "2",
                                                      .AlignmentRight = TextAnchor::MiddleRight,
                                                      .Icon = Exhibit::icon("New_mail-send"),
                                                      .OnClick = open}));
    page.add("Icon, ShowDropdown", UITextTextXL::Load({.Left = "聯絡人",
                                                       .Right = "B2 值班室",
                                                       .Icon = Exhibit::icon("New_mail-send"),
                                                       .OnClick = open,
                                                       .ShowDropdown = true}));
    page.add("IconLeft",
             UITextTextXL::Load(
                 {.Left = "施工驗收",
                  .Right = "通過",
                  .IconLeft = std::pair(Exhibit::icon("New_fa_clipboard-check-solid"), QColor("#39AB4A"))}));
}
