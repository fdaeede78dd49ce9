/*
 * Runs two sample apps inside the main frames. In the first, one component holds the state: the
 * current tab, trade, keyword and tick filter, and the saved inspections. Choosing a tab or
 * changing the search rebuilds the list page through filter(), tapping a trade fills the detail
 * page through openTrade(), save() stores the switches, and back() returns to a freshly filtered
 * list. The second app needs no such component, as each tab carries a pointer to its page.
 */
#include "planned/ui/frame/UIMain.h"

#include "gallery/frame/KitPage.h"
#include "gallery/frame/Text.h"
#include "planned/ui/bars/UISearchGroup.h"
#include "planned/ui/bars/UISegmentedControl.h"
#include "planned/ui/frame/UIMain_Hor.h"
#include "planned/ui/frame/WelmarUIToolbarItemLabel.h"
#include "planned/ui/items/UIItemSwitch.h"
#include "planned/ui/items/UIItemTitleSub.h"
#include "planned/ui/page/WelmarUIPage.h"
#include "platform/tree/Tweens.h"
#include "ui/notifications/UIUtility.h"

using FramePage = Welmar::UI::UIPage;
using FrameTab = Welmar::UI::UIToolbarItemLabel;
using BottomFade = UIControllBottom::FadeEnum;
using PageFade = FramePage::FadeEnum;

namespace {

// The arrows on the detail page step through the trades in this order.
const QStringList trades{"建築", "結構", "裝修", "景觀", "工地", "管路", "設備", "其他"};
// Saved flags are matched to these names by position alone, and a trade counts as finished when it
// has as many true flags as there are names here.
const QStringList inspections{"柱牆鋼筋查驗", "柱鋼筋履歷", "牆鋼筋履歷",
                              "梁版鋼筋查驗", "梁鋼筋履歷", "版鋼筋履歷"};

// The name serves twice: in double brackets as the key for the translation, and after "New_" as
// the name of the icon.
FrameTab *makeTab(const QString &name, const IUIToggle::Group &group)
{
    auto *tab = UIUtility::Load<FrameTab>();
    tab->SetText(Translator::Translate("[[" + name + "]]"));
    tab->SetNormalSP(Exhibit::icon("New_" + name));
    tab->SetUIToggleGroup(group);
    return tab;
}

// A small app. Each tab lists trades, which can be filtered by keyword and state, and each trade has a
// checklist of inspections.
class SampleApp : public Component {
    using Click = std::function<void()>;

    // Both pages are made before the tabs, because turning on a tab leads to openTab(), which uses
    // m_list and m_detail. For the same reason OnChanged is set before the first tab is turned on.
    void onCreate() override
    {
        makeList();
        makeDetail();
        main()->SetVisibleBackBTN(true);
        main()->OnClick_BackBTN = [this] { back(); };
        const auto tabs = std::make_shared<Welmar::UI::UIToggleGroup>();
        // The text shown on the tab is what openTab() stores in m_tab, so it becomes part of the
        // keys of m_done.
        tabs->OnChanged = [this](const auto &on, const auto &) { openTab(on.first()->Text()); };
        for (const char *name : {"資產設備", "財產", "耗材"})
            main()->AddToolbarItem(makeTab(name, tabs));
        tabs->Toggles().first()->SetIsOn(true);
    }

    // Asks for two bar rows and adds two children to the bar: the search group and the pair of
    // states. Each passes on the other's current value, so keyword and state can be changed
    // independently.
    void makeList()
    {
        m_list = makePage(2);
        auto *search = UIUtility::Load<UISearchGroup>();
        search->OnClick_SearchBTN = [this](const QString &text) { filter(text, m_ticked); };
        search->OnClick_CloseBTN = [this] { filter({}, m_ticked); };
        m_list->ControllBar()->AddChild(search);
        auto *states = UIUtility::Load<UISegmentedControl>();
        for (const bool ticked : {false, true}) {
            // Switching segments also reports the one that goes off. Filtering for that one too
            // could leave the list showing the state just left.
            const auto choose = [this, ticked](UISegmentedItem *, bool on) {
                if (on)
                    filter(m_keyword, ticked);
            };
            // The segment that starts on is the unticked one, which has to agree with the initial
            // false of m_ticked.
            states->AddChild(UISegmentedItem::Load({.Text = ticked ? "已盤點"_text : "待盤點"_text,
                                                    .IsOn = !ticked,
                                                    .Group = states->Group(),
                                                    .OnValueChanged = choose}));
        }
        m_list->ControllBar()->AddChild(states);
        m_list->SetSupportHourglass(true);
        // Nothing is really loaded, so a delayed call ends the loading state. The call with false
        // is ignored.
        m_list->OnLoading = [this](bool loading) {
            if (loading)
                Tweens::after(node(), 2, [this] { m_list->SetLoading(false); });
        };
    }

    // The page starts inactive. openTab() and back() ask whether it is active to find out which of
    // the two pages is showing.
    void makeDetail()
    {
        m_detail = makePage(1);
        m_detail->node()->setActive(false);
        // Counts once the drag has ended: letting go at 0.2 stays on the page, letting go at 0.5
        // goes back.
        m_detail->SetOnDrag_Back([this](bool dragging, float x01, const PointerEvent &) {
            if (!dragging && x01 > 0.3f)
                back();
        });
        m_detail->ControllBar()->AddChild(
            makeButtons({makeButton("全選"_text, [this] { tickAll(true); }),
                         makeButton("全不選"_text, [this] { tickAll(false); })}));
        // Kept in a member because edit() marks it as dirty, so it has to exist before openTrade()
        // is first called.
        m_save = makeButton("儲存"_text, [this] { save(); });
        m_detail->SetSupportControllBottom(true);
        auto *bottom = m_detail->ControllBottom();
        // The bottom bar gets two groups: the arrows without a name, and cancel and save as
        // "edit". edit() chooses between them by that name.
        bottom->AddChild(makeButtons(
            {makeButton("New_ArrowL", [this] { turn(-1); }), makeButton("New_ArrowR", [this] { turn(1); })}));
        // Cancel opens the same trade again, which rebuilds the switches from m_done and so drops
        // what was not saved.
        bottom->AddChild(makeButtons({makeButton("取消"_text, [this] { openTrade(m_trade); }), m_save}),
                         "edit");
    }

    FramePage *makePage(int barRows)
    {
        auto *page = UIUtility::Load<FramePage>();
        main()->AddUIPage(page);
        page->SetSpacing(1);
        page->ControllBarRow = barRows;
        page->SetSupportControllBar(true);
        return page;
    }

    // A text starting with "New_" is taken as an icon name: "New_ArrowL" gives an icon and no
    // text, while "儲存" gives a text and an empty sprite.
    static UIControllBTN *makeButton(const QString &text, const Click &click)
    {
        const bool icon = text.startsWith("New_");
        return UIControllBTN::Load({.Icon = icon ? Exhibit::icon(text) : Sprite(),
                                    .Text = icon ? QString() : text,
                                    .OnClick = [click](UIControllBTN *) { click(); }});
    }

    static UIGroupBTN *makeButtons(const QList<UIControllBTN *> &buttons)
    {
        auto *group = UIUtility::Load<UIGroupBTN>();
        for (UIControllBTN *button : buttons)
            group->AddChild(button);
        return group;
    }

    // Keyword and state carry over to the new tab. If a trade is open, its page fades out and the
    // list returns; otherwise the list is already showing and needs no fade.
    void openTab(const QString &tab)
    {
        m_tab = tab;
        main()->UIStatusBox()->LoadStatusWithoutAnim(tab, "Gallery");
        filter(m_keyword, m_ticked);
        if (!m_detail->node()->active())
            return;
        m_detail->SetFade(PageFade::FadeOutWithoutMove);
        m_list->SetFade(PageFade::FadeInWithoutMove);
    }

    // Stores both conditions before rebuilding the list, so that openTab() and back() can repeat
    // them. An empty keyword matches every trade.
    void filter(const QString &keyword, bool ticked)
    {
        m_keyword = keyword;
        m_ticked = ticked;
        m_list->Clear();
        for (const QString &trade : trades) {
            // A trade not saved yet gets an empty list here and counts as 0. With 3 of the 6
            // inspections done the subtitle is "3 / 6" and the trade appears under the unticked
            // state; with 6 it moves to the ticked one.
            const auto count = m_done[m_tab + trade].count(true);
            if (trade.contains(keyword) && (count == inspections.size()) == ticked)
                m_list->AddItem(UIItemTitleSub::Load_TitleSub(
                    {.Title = trade,
                     .Subtitle = QString("%1 / %2").arg(count).arg(inspections.size()),
                     .Style = UIItemBase::StyleEnum::arrowS,
                     .OnClick = [this, trade] {
                         main()->UIStatusBox()->LoadStatusNewPage(trade);
                         openTrade(trade);
                         m_list->SetFade(PageFade::FadeOut_ToLeft);
                         m_detail->SetFade(PageFade::FadeIn_ToLeft);
                     }}));
        }
        // Looks at the rows actually added, so the message appears for any combination of keyword
        // and state without a match, and an empty text is set otherwise.
        main()->SetStatusBarInfo(m_list->SR()->content()->children().isEmpty() ? "沒有結果"_text : QString());
    }

    // Builds the switches from what is saved under the current tab and this trade. value(i) gives
    // false beyond the end of the list, so a trade never saved shows all its switches off.
    void openTrade(const QString &trade)
    {
        m_trade = trade;
        m_detail->Clear();
        for (int i = 0; i < inspections.size(); ++i)
            m_detail->AddItem(UIItemSwitch::Load_Switch({.Text = inspections[i],
                                                         .IsOn = m_done[m_tab + trade].value(i),
                                                         .OnChanged = [this](bool) { edit(true); }}));
        edit(false);
    }

    // Keeps the save button and the bottom bar in step: while editing, cancel and save are shown;
    // otherwise the unnamed group with the arrows.
    void edit(bool editing)
    {
        m_save->SetDirty(editing);
        m_detail->ControllBottom()->Fade(BottomFade::FadeIn, editing ? "edit" : "");
    }

    // Read from the node tree, not from a list kept here. save() relies on the rows coming in the
    // order in which openTrade() added them.
    QList<UIItemSwitch *> rows() const { return m_detail->SR()->content()->componentsBelow<UIItemSwitch>(); }

    // Changes the switches alone; m_done stays as it was until save().
    void tickAll(bool on)
    {
        for (UIItemSwitch *row : rows())
            row->SetIsOn(on);
    }

    // Goes round at both ends. Adding the size keeps the dividend from being negative: with 8
    // trades, one step back from 0 gives (0 - 1 + 8) % 8 = 7, and one step on from 7 gives 16 % 8
    // = 0. The steps go through all trades, whatever the list is filtered by.
    void turn(int step)
    {
        const auto place = (trades.indexOf(m_trade) + step + trades.size()) % trades.size();
        openTrade(trades[place]);
        main()->UIStatusBox()->LoadStatusWithoutAnim(m_trade, m_tab);
    }

    // The flags are stored at once; the second that follows only acts out a transfer. The shield
    // is up during that time and is taken down in the callback, which also ends the editing state.
    void save()
    {
        QList<bool> &done = m_done[m_tab + m_trade];
        // Cleared first, since the flags are appended and their positions have to match the
        // inspections.
        done.clear();
        for (const UIItemSwitch *row : rows())
            done << row->IsOn();
        main()->SetSShield(true);
        const auto saved = [this] {
            main()->SetSShield(false);
            edit(false);
        };
        Tweens::run(node(), "saving", {.seconds = 1, .done = saved},
                    [this](double way) { main()->SetProgressTop(way); });
    }

    // From the list this leaves the exhibit, from a trade it returns to the list. The list is
    // filtered again first, since saving may have changed a count or moved the trade to the other
    // state.
    void back()
    {
        if (!m_detail->node()->active())
            return Exhibit::close();
        filter(m_keyword, m_ticked);
        main()->UIStatusBox()->LoadBack("Gallery");
        m_detail->SetFade(PageFade::FadeOut_ToRight);
        m_list->SetFade(PageFade::FadeIn_ToRight);
    }

    // Looks on the component's own node, so this component has to sit on the same node as a
    // UIMain.
    UIMain *main() const { return node()->component<UIMain>(); }

    FramePage *m_list = nullptr, *m_detail = nullptr;
    UIControllBTN *m_save = nullptr;
    QString m_tab, m_trade, m_keyword;
    bool m_ticked = false;
    QHash<QString, QList<bool>> m_done; // by tab and trade
};

} // namespace

EXHIBIT(UIMain)
{
    auto *main = UIUtility::Load<UIMain>();
    main->node()->setParentNode(openCanvas(page));
    // Added to the frame's own node, where main() looks for the UIMain.
    main->node()->add<SampleApp>();
}

// Makes a page and a tab per name in one pass and links them through the tab's Data, so changing
// tabs is just a matter of fading two pages.
EXHIBIT(UIMain_Hor)
{
    auto *main = UIUtility::Load<UIMain_Hor>();
    main->node()->setParentNode(openCanvas(page));
    const auto tabs = std::make_shared<Welmar::UI::UIToggleGroup>();
    for (const char *name : {"資產設備", "財產", "耗材"}) {
        auto *list = UIUtility::Load<FramePage>();
        list->SetSpacing(1);
        for (const QString &trade : trades)
            list->AddItem(
                UIItemBase::Load_Button({.Text = name + (" · " + trade), .OnClick = Exhibit::close}));
        // The group is still empty on the first pass, so the first page starts active. makeTab()
        // then adds the tab to the group, which makes the size 1 for the first tab and turns that
        // one on.
        list->node()->setActive(tabs->Toggles().isEmpty());
        main->AddUIPage(list);

        FrameTab *tab = makeTab(name, tabs);
        tab->SetIsOn(tabs->Toggles().size() == 1);
        tab->Data = QVariant::fromValue(list);
        main->AddToolbarItem(tab);
    }
    // Set after the loop, so that turning on the first tab above does not fade a page that is
    // already active.
    tabs->OnChanged = [](const auto &on, const auto &off) {
        for (const IUIToggle *tab : off) {
            // Pages that are not showing are left alone, so they don't appear just to fade out.
            if (auto *list = tab->Data.template value<FramePage *>(); list->node()->active())
                list->SetFade(PageFade::FadeOutWithoutMove);
        }
        on.first()->Data.template value<FramePage *>()->SetFade(PageFade::FadeInWithoutMove);
    };
}
