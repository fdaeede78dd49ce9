// A whole form, as the repair pages build it. Its confirm button tells what was typed.
#include "gallery/frame/Exhibit.h"
#include "gallery/frame/Text.h"
#include "ui/widgets/buttons/UIStatusBarItem_Text.h"
#include "ui/widgets/display/UILabel.h"
#include "ui/widgets/display/UILine.h"
#include "ui/widgets/display/UISpace.h"
#include "ui/widgets/fields/UIInputTextXL.h"
#include "ui/widgets/rows/UITextTextXL.h"

namespace {

constexpr float oneLine = 30;

QString required(const QString &label) { return "<color=#ff0000>*</color>" + label; }

UIInputTextXL *field(const QString &label, const QString &input, std::optional<float> height = oneLine)
{
    return UIInputTextXL::Load(
        {.Label = label, .Input = input, .SupportRichTextLabel = true, .Height = height});
}

void addSection(Exhibit &page, const QList<const TessaroUI::UIBase *> &rows)
{
    page.add(UILine::Load({.FullSize = true}));
    for (const auto *row : rows) {
        if (row != rows.first())
            page.add(UILine::Load());
        page.add(row);
    }
    page.add(UILine::Load({.FullSize = true}));
}

} // namespace

EXHIBIT(Form)
{
    auto *title = field(required("修繕標題"_text), "B2 揚水泵浦運轉異音");
    const auto confirm = [title](UIStatusBarItem_Text *) { Exhibit::told("OnClick", title->InputText()); };
    Node *head = page.darkGround("new report", 48);
    head->component<LayoutGroup>()->setChildAlignment(LayoutGroup::MiddleRight);
    UIStatusBarItem_Text::Load({.Text = "確認"_text, .OnClick = confirm})->node()->setParentNode(head);

    const auto open = [](UITextTextXL *row) { row->SetOpenDropdown(!row->OpenDropdown()); };
    addSection(page, {UITextTextXL::Load({.Left = "提報模式"_text, .Right = "一般提報"_text}),
                      UITextTextXL::Load({.Left = required("提報人員"_text),
                                          .Right = "工務組 早班",
                                          .OnClick = open,
                                          .ShowDropdown = true,
                                          .SupportRichTextL = true}),
                      field("電子信箱"_text, "works@example.com")});
    page.add(UISpace::Load());
    addSection(
        page,
        {title,
         field(required("提報說明"_text), "1 號泵浦啟動後有金屬摩擦聲，壓力表指針擺動，已改用 2 號", {}),
         field("聯絡人"_text, "B2 值班室"), field("聯絡人電話"_text, "分機 2207"),
         field("狀況地點"_text, "棟別:A棟\n樓層:B2\n區域:機房\n梯:東梯\n位置:揚水泵浦間 1 號基座", {})});
    page.add(UILabel::Load({.Text = "附件上傳"_text}));
    addSection(page, {UITextTextXL::Load({.Left = "抄送給"_text,
                                          .Right = "0",
                                          .AlignmentRight = TextAnchor::MiddleRight,
                                          .Icon = Exhibit::icon("New_mail-send"),
                                          .OnClick = open})});
}
