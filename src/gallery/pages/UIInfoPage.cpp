/*
 * Shows the info block twice, each in a box strip of fixed height: once as a report and once as a
 * facility.
 */
#include "gallery/frame/Exhibit.h"
#include "ui/widgets/display/UIInfo.h"
#include "ui/widgets/pages/TessaroUIBox.h"

using TessaroUI::UIBox;

EXHIBIT(UIInfo)
{
    const auto show = [&](const QString &caption, const UIInfo::Arguments &arguments) {
        auto *strip = UIBox::Load();
        strip->SetHeight(UIBox::Height255);
        strip->AddChild(UIInfo::Load(arguments));
        page.add(caption, strip);
    };
    // The values are given by position, as four pairs, so their order must follow the fields of
    // Arguments. The sixth is a structure of its own, here with just its text set.
    show("report", {"A棟 12F",
                    "住戶 (小姐)",
                    "電子郵件",
                    "a12f.the-longest@example.com",
                    "處理狀態",
                    {.Text = "新件"},
                    "提報時間",
                    "2025-06-12 14:02"});
    // Here the sixth value sets two flags before its text, which turns on both marks.
    show("facility with both marks", {"設備名稱",
                                      "揚水泵浦",
                                      "類別名稱",
                                      "機電設備",
                                      "設備編號",
                                      {true, true, "3021 <color=#299BD2>(2-1)</color>"},
                                      "系統名稱",
                                      "給水"});
}
