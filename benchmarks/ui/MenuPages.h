/*
 * Builds scroll pages whose rows go through all kinds in turn, for the benchmarks of the menu.
 * start() has to run before the first page, since it registers the types and puts the clock under
 * manual control. page() creates and fills a page, while fill() also adds rows to an existing one,
 * as menu_contents does after each SetContent().
 */
#pragma once

#include "planned/ui/PlannedUiTypes.h"
#include "planned/ui/items/UIItemImage.h"
#include "planned/ui/items/UIItemInputField.h"
#include "planned/ui/items/UIItemSwitch.h"
#include "planned/ui/items/UIItemTitleSub.h"
#include "planned/ui/items/UIItem_TextLR_Dropdown.h"
#include "planned/ui/page/WelmarUIPage.h"
#include "platform/time/Clock.h"
#include "platform/tree/Stage.h"
#include "ui/notifications/UIUtility.h"
#include "ui/viewerkit/UIItemToggle.h"

#include <QGuiApplication>
#include <QQmlEngine>

// Scroll pages with 300 rows, in equal numbers of each kind.
class MenuPages {
public:
    // The count is a multiple of the kinds, so there are 30 rows of each.
    static constexpr int count = 300, kinds = 10;

    static void start()
    {
        QGuiApplication::setFont(QFont("Noto Sans CJK TC"));
        registerPlannedUiTypes();
        Clock::stepByHand(true);
    }

    static Welmar::UI::UIPage *page()
    {
        auto *page = UIUtility::Load<Welmar::UI::UIPage>();
        page->node()->setParentNode(Stage::root());
        fill(page);
        return page;
    }

    static void fill(Welmar::UI::UIPage *page)
    {
        for (int i = 0; i < count; ++i)
            page->AddItem(row(i));
        // With the clock stepped by hand, the new rows would otherwise wait for the caller's next
        // step.
        Clock::step();
    }

    // Public because menu_rows searches for this exact text in order to replace it.
    static QString text(int row) { return QString("揚水泵浦 %1").arg(row); }

private:
    static Welmar::UI::UIBase *row(int number)
    {
        // Created once and shared by all image rows, so that the cost of making an image isn't
        // counted with each row.
        static const QImage photo(600, 300, QImage::Format_RGB32);
        const QString text = MenuPages::text(number);
        // Rows 0 to 9 show each kind once, in this order, which menu_rows relies on. A new kind
        // needs a case here and a higher number of kinds.
        switch (number % kinds) {
        case 0:
            return UIItemBase::Load_Lable({.Text = text});
        case 1:
            return UIItemBase::Load_Button({.Text = text, .Style = UIItemBase::StyleEnum::arrowS});
        case 2:
            return UIItemBase::Load_Text({.Text = text});
        case 3:
            return UIItem_TextLR::Load_TextLR({.TextL = text, .TextR = "川源"});
        case 4:
            return UIItem_TextLR_Dropdown::Load_TextLR_Dropdown({.TextL = text, .TextR = "3"});
        case 5:
            return UIItemTitleSub::Load_TitleSub({.Title = text, .Subtitle = "2024/09/10 大安消防設備"});
        case 6:
            return UIItemSwitch::Load_Switch({.Text = text});
        case 7:
            return UIItemInputField::Load_InputField({.Text = text, .Placeholder = "請輸入數值"});
        case 8:
            return UIItemToggle::Load({.Text = text});
        default:
            return UIItemImage::Load_Image({.Tex2D = photo});
        }
    }
};
