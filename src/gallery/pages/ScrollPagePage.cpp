/*
 * Shows a scrolling page with rows of ten kinds for each trade, and a bar of buttons that switch
 * its content. A click leads to show(), which makes the content current and has addTrade() fill it
 * if it's still empty. Loading is played by a timer that ends it after 5 seconds.
 */
#include "gallery/frame/Exhibit.h"
#include "planned/ui/bars/UIControllBar.h"
#include "planned/ui/items/UIItemImage.h"
#include "planned/ui/items/UIItemInputField.h"
#include "planned/ui/items/UIItemSwitch.h"
#include "planned/ui/items/UIItemTitleSub.h"
#include "planned/ui/items/UIItem_TextLR_Dropdown.h"
#include "planned/ui/page/WelmarUIPage.h"
#include "platform/rect/LayoutGroup.h"
#include "platform/tree/Tweens.h"
#include "ui/notifications/UIUtility.h"
#include "ui/viewerkit/UIItemToggle.h"

using FramePage = Welmar::UI::UIPage;

// One row of each kind.
static void addTrade(FramePage *scroll, const QString &trade)
{
    const Sprite icon = Exhibit::icon("New_資產設備");
    // A QImage made from a size has undefined pixels until it's filled.
    QImage photo(600, 300, QImage::Format_RGB32);
    photo.fill(QColor("#39AB4A"));
    const QList<Welmar::UI::UIBase *> rows{
        UIItemBase::Load_Lable({.Text = trade}),
        UIItemBase::Load_Button({.Text = "柱牆鋼筋查驗",
                                 .Style = UIItemBase::StyleEnum::arrowS,
                                 .Alignment = TextAnchor::MiddleLeft,
                                 .OnClick = [trade] { Exhibit::told("OnClick", trade); },
                                 .Icon = icon}),
        UIItemTitleSub::Load_TitleSub({.Title = "柱鋼筋履歷", .Subtitle = "2024/09/10 大安消防設備"}),
        UIItem_TextLR::Load_TextLR({.TextL = "梁鋼筋履歷", .TextR = "6"}),
        UIItem_TextLR_Dropdown::Load_TextLR_Dropdown({.TextL = "版鋼筋履歷", .TextR = "3"}),
        UIItemSwitch::Load_Switch({.Text = "梁版鋼筋查驗"}),
        UIItemInputField::Load_InputField({.Text = "間距", .Placeholder = "請輸入數值", .TextR = "cm"}),
        UIItemToggle::Load({.Text = "牆鋼筋履歷", .IsOn = true}),
        UIItemImage::Load_Image({.Tex2D = photo}),
        UIItemBase::Load_Text({.Text = "品質認證重點"}),
    };
    // The rows are of different types but go in through one loop, in the order of the list.
    for (Welmar::UI::UIBase *row : rows)
        scroll->AddItem(row);
}

static void show(FramePage *scroll, const QString &content, const QStringList &trades)
{
    // Has to come before the test, which looks at the content that is now shown. Rows from an
    // earlier visit are kept, so going back to a content doesn't add them twice.
    scroll->SetContent(content);
    if (!scroll->SR()->content()->children().isEmpty())
        return;
    for (const QString &trade : trades)
        addTrade(scroll, trade);
}

EXHIBIT(ScrollPage)
{
    Node *ground = page.ground("pull to refresh", 620);
    // Removed before the scroll page goes in, so that the ground's layout doesn't place it.
    ground->component<LayoutGroup>()->remove();
    auto *scroll = UIUtility::Load<FramePage>();
    scroll->node()->setParentNode(ground);
    scroll->SetSpacing(1);
    scroll->SetSupportControllBar(true);
    scroll->SetSupportHourglass(true);
    // The timer starts just when loading is true, so the SetLoading(false) that it calls can't
    // start another one. It's tied to the node of the page it uses.
    scroll->OnLoading = [scroll](bool loading) {
        Exhibit::told("OnLoading", loading);
        if (loading)
            Tweens::after(scroll->node(), 5, [scroll] { scroll->SetLoading(false); });
    };

    // The click handler copies content and trades, as these references end with the call while the
    // button stays.
    const auto add = [scroll](UIGroupBTN *group, const QString &content, const QStringList &trades) {
        group->AddChild(UIControllBTN::Load(
            {.Text = content, .OnClick = [=](UIControllBTN *) { show(scroll, content, trades); }}));
    };
    auto *contents = UIUtility::Load<UIGroupBTN>();
    const QStringList trades{"建築", "結構", "裝修", "景觀", "工地", "管路", "設備", "其他"};
    add(contents, "全部", trades);
    // Takes the first two trades, so there are three buttons with "全部". Each of the two shows a
    // content with its own trade alone.
    for (const QString &trade : trades.mid(0, 2))
        add(contents, trade, {trade});
    scroll->ControllBar()->AddChild(contents);
    // Fills the first content at once: 8 trades with 10 rows each make 80 rows.
    show(scroll, "全部", trades);
}
