/*
 * Shows a toolbar of six tabs, of which the first has three tool buttons and a box that a long
 * press shows or hides. The tabs are kept in a shared list that the callbacks read when they run,
 * so that selecting the second tab can add a facility to the first.
 */
#include "ui/widgets/toolbar/UIToolbarItemLabel.h"

#include "core/texts/Translator.h"
#include "gallery/frame/Exhibit.h"
#include "gallery/frame/Text.h"
#include "platform/rect/HorizontalLayoutGroup.h"
#include "ui/scaling/Cat.h"
#include "ui/scaling/Hippo.h"

using TessaroUI::UIToolbarItemLabel;

EXHIBIT(UIToolbarItemLabel)
{
    page.ground("", 140);
    Node *bar = page.darkGround("hold the first for its tools; the second takes a facility at each tap", 52);
    auto *size = bar->component<Hippo>();
    size->Global_FixScale = false;
    size->Redraw();
    auto *row = bar->component<HorizontalLayoutGroup>();
    bar->component<Cat>()->remove();
    row->setPaddingLeft(0);
    row->setSpacing(0);
    // Width and height are both controlled and expanded, without spacing or left padding, so the
    // tabs fill the bar between them.
    row->setControlWidth(true);
    row->setControlHeight(true);
    row->setExpandWidth(true);
    row->setExpandHeight(true);
    auto *group = bar->add<MyToggleGroup>();
    const auto tabs = std::make_shared<QList<Ref<UIToolbarItemLabel>>>();
    const auto told = [](const char *tool) {
        return [tool](UIToolbarItemLabel *) { Exhibit::told("OnClick", tool); };
    };
    const auto select = [tabs](const QString &name) {
        return [tabs, name](Node *) {
            Exhibit::told("OnSelected", name);
            // The number of ids so far becomes the new id: after 3021 and 3022 the first tap adds
            // 2 and the next one 3.
            if (name == "養護巡檢")
                tabs->first()->AddFacility(QString::number(tabs->first()->GetIDs().size()));
        };
    };
    for (const char *name : {"修繕", "養護巡檢", "盤點", "資產設備", "BIM", "Scan"}) {
        // The size is read before this tab is appended, so 2 means the third tab and 盤點 starts on.
        UIToolbarItemLabel::Arguments tab{.Text = Translator::Translate(QString("[[%1]]").arg(name)),
                                          .Sprite = Exhibit::icon(QString("New_") + name),
                                          .IsOn = tabs->size() == 2,
                                          .OnSelected = select(name)};
        // The list is empty in the first pass only, so 修繕 alone gets the tools and the long press.
        // Its callback calls first() when it is pressed, by which time the tab has been appended.
        if (tabs->isEmpty()) {
            tab.ToolButtons = {{Exhibit::icon("New_AddFacility"), "加入"_text, told("加入")},
                               {Exhibit::icon("New_FacilityDetail"), "設備清單"_text, told("設備清單")},
                               {Exhibit::icon("New_Trash"), "清除清單"_text, told("清除清單")}};
            tab.OnLongclick = [tabs] { tabs->first()->ShowBox(!tabs->first()->IsVisible()); };
        }
        *tabs << UIToolbarItemLabel::Load(tab);
        tabs->last()->SetGroup(group);
        tabs->last()->node()->setParentNode(bar);
    }
    // Button 0 is 加入, the first entry in ToolButtons.
    tabs->first()->GetButton(0)->SetInteractable(false);
    for (const char *id : {"3021", "3022"})
        tabs->first()->AddFacility(id);
    // Queued, so the box is shown only when control is back in the event loop, after this function
    // has built the whole page. The bar is the context object: if it is destroyed before then, the
    // call is dropped.
    QMetaObject::invokeMethod(bar, [tabs] { tabs->first()->ShowBox(true); }, Qt::QueuedConnection);
}
