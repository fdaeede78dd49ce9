/*
 * Shows the control bar with buttons, a search field and segments, then a two-row bar, a bottom
 * bar and a dropdown. The helpers at the top build the groups, with handlers that report to the
 * gallery, and open() prepares a ground and returns an empty bar on it. The page body then puts
 * the groups into the bars.
 */
#include "planned/ui/bars/UIControllBar.h"

#include "gallery/frame/Exhibit.h"
#include "gallery/frame/Text.h"
#include "planned/ui/bars/UIControllBottom.h"
#include "planned/ui/bars/UIDropdown.h"
#include "planned/ui/bars/UISearchGroup.h"
#include "planned/ui/bars/UISegmentedControl.h"
#include "platform/rect/LayoutGroup.h"
#include "ui/notifications/UIUtility.h"

static UIGroupBTN *buttons(const QList<UIControllBTN::Arguments> &list)
{
    auto *group = UIUtility::Load<UIGroupBTN>();
    // Each entry is copied, because the list is const and the copy needs its own OnClick. Any
    // handler already in the arguments is replaced.
    for (UIControllBTN::Arguments button : list) {
        button.OnClick = [](const UIControllBTN *self) { Exhibit::told("OnClick", self->Text()); };
        group->AddChild(UIControllBTN::Load(button));
    }
    return group;
}

// The segment equal to the first text starts on, so texts should be distinct: a repeat of the
// first would ask to be on as well. An empty list gives a control without segments, and first() is
// never reached.
static UISegmentedControl *segments(const QStringList &texts)
{
    auto *control = UIUtility::Load<UISegmentedControl>();
    for (const QString &text : texts) {
        control->AddChild(UISegmentedItem::Load({.Text = text,
                                                 .IsOn = text == texts.first(),
                                                 .Group = control->Group(),
                                                 .OnValueChanged = [](const UISegmentedItem *item, bool on) {
                                                     Exhibit::told("OnValueChanged", item->Text(), on);
                                                 }}));
    }
    return control;
}

static UISearchGroup *search()
{
    auto *search = UIUtility::Load<UISearchGroup>();
    search->OnClick_SearchBTN = [](const QString &text) { Exhibit::told("OnClick_SearchBTN", text); };
    search->OnClick_CloseBTN = [] { Exhibit::told("OnClick_CloseBTN"); };
    return search;
}

// Ground and bar get the same height, 44 for each row, so two rows give 88. The caller fixes the
// bar type, as nothing in the parameters lets it be deduced.
template<class Bar> static Bar *open(Exhibit &page, const QString &caption, int rows = 1)
{
    Node *ground = page.ground(caption, float(44 * rows));
    // Without its layout group the ground no longer arranges its children, so the bar keeps its
    // own placement.
    ground->component<LayoutGroup>()->remove();
    ground->component<Hippo>()->Set({.FixScale = true});
    auto *bar = UIUtility::Load<Bar>();
    // The template keyword is required because the type of bar depends on Bar.
    bar->node()->template component<Hippo>()->Set({.Height = float(44 * rows)});
    bar->node()->setParentNode(ground);
    return bar;
}

EXHIBIT(UIControllBar)
{
    const UIControllBTN::Arguments add{.Icon = Exhibit::icon("plus-lg"), .Text = "新增"_text};
    const UIControllBTN::Arguments filter{.Icon = Exhibit::icon("New_篩選分類"), .Text = "篩選"_text};
    const UIControllBTN::Arguments save{.Text = "儲存"_text};

    open<UIControllBar>(page, "buttons")->AddChild(buttons({add, filter, save}));
    open<UIControllBar>(page, "search")->AddChild(search());
    open<UIControllBar>(page, "segments")->AddChild(segments({"每月"_text, "每季"_text, "每年"_text}));
    auto *both = open<UIControllBar>(page, "two rows", 2);
    // The height passed to open() does not set Row, so both must be given and agree.
    both->Row = 2;
    both->AddChild(search());
    both->AddChild(segments({"待盤點"_text, "已盤點"_text}));

    // These variants start as copies, so the bars above keep the unchanged save and add.
    UIControllBTN::Arguments off = save;
    off.Interactable = false;
    UIControllBTN::Arguments main = add;
    main.MainColor = ColorRainbow::Color(ColorToolEnum::PrimaryColor);
    UIControllBTN::Arguments trash{
        .Icon = Exhibit::icon("New_Trash"), .Text = "刪除"_text, .IconColor = QColor("#FF8A8E")};
    auto *bottom = open<UIControllBottom>(page, "UIControllBottom: MainColor, IconColor, not Interactable");
    bottom->AddChild(buttons({main, trash, off}));

    page.caption("UIDropdown");
    auto *dropdown = UIUtility::Load<UIDropdown>();
    dropdown->SetText("水電工程");
    dropdown->onClick.add([](bool open) { Exhibit::told("onClick", open); });
    page.add(dropdown->node());
}
