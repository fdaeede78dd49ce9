/*
 * Shows the XL rows of two texts as they stand in a form and in a record, and with their marks and
 * icons. The rows that can be tapped share one callback, which flips the row's dropdown state and
 * reports it.
 */
#include "gallery/frame/Exhibit.h"
#include "gallery/frame/Text.h"
#include "ui/widgets/display/UILine.h"
#include "ui/widgets/rows/UITextTextXL.h"

EXHIBIT(UITextTextXL)
{
    // The open state is kept by the row and not by the callback, so one callback without captures
    // serves several rows. It flips first and reports afterwards, so the report gives the new
    // state.
    const auto open = [](UITextTextXL *row) {
        row->SetOpenDropdown(!row->OpenDropdown());
        Exhibit::told("OnClick", row->LeftTXT(), row->OpenDropdown());
    };
    page.add("form", UITextTextXL::Load({.Left = "提報模式"_text, .Right = "一般提報"_text}));
    page.add(UILine::Load());
    // The + works because the _text operand is an object of a class; two bare literals could not
    // be joined this way. SupportRichTextL is set for the tag that colours the star red.
    page.add(UITextTextXL::Load({.Left = "<color=#ff0000>*</color>" + "提報人員"_text,
                                 .Right = "工務組 早班",
                                 .OnClick = open,
                                 .ShowDropdown = true,
                                 .SupportRichTextL = true}));
    page.add("record",
             UITextTextXL::Load({.Left = "區名"_text, .Right = "北區", .ColorRight = QColor(102, 103, 103)}));
    page.add("QR, DEL",
             UITextTextXL::Load({.Left = "設備編號"_text, .Right = "3021", .QR = true, .DEL = true}));
    // ShowDropdown is not set here, yet a tap runs the same callback, so the open state of this
    // row flips and is reported too.
    page.add("Icon, MiddleRight", UITextTextXL::Load({.Left = "抄送給"_text,
                                                      .Right = "2",
                                                      .AlignmentRight = TextAnchor::MiddleRight,
                                                      .Icon = Exhibit::icon("New_mail-send"),
                                                      .OnClick = open}));
    page.add("Icon, ShowDropdown", UITextTextXL::Load({.Left = "聯絡人"_text,
                                                       .Right = "B2 值班室",
                                                       .Icon = Exhibit::icon("New_mail-send"),
                                                       .OnClick = open,
                                                       .ShowDropdown = true}));
    page.add("IconLeft",
             UITextTextXL::Load(
                 {.Left = "施工驗收"_text,
                  .Right = "通過"_text,
                  .IconLeft = std::pair(Exhibit::icon("New_fa_clipboard-check-solid"), QColor("#39AB4A"))}));
}
