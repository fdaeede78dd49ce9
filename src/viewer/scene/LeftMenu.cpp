/*
 * Builds the pages of the viewer's left panel and turns the choices made there into changes of the
 * scene. The constructor fills the main page, whose buttons open the pages for floors, scenarios
 * and categories. Choices about categories write Visible, Fade and Clickable straight into the
 * records of m_scene.MAP() and then call RemakeAndRescanItems(), while a floor goes through
 * ChangeFloor(). The menu keeps no copy of this state: what a page shows is read from the scene
 * while the page is built.
 */
#include "viewer/scene/LeftMenu.h"

#include "bimkit/revit/BuiltInCategory.h"
#include "bimkit/revit/RevitDictionary.h"
#include "core/VYAB.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "ui/viewerkit/UIItemBase.h"
#include "ui/viewerkit/UIItemToggle.h"
#include "viewer/scene/ARSceneController.h"
#include "viewer/scene/CategoryText.h"
#include "viewer/store/ModelDBProcessor_V2.h"

namespace {

using Page = PageNameEnum;

// The values index the icon names in iconOf() and the texts in openCategory(), and toggles store
// them in Data. A change of the order needs both lists changed too.
enum Appearance { Transparent, Opaque, Hidden };

Sprite icon(const QString &name) { return VYAB::Icon("New_" + name); }

// Visible is tested first, so an invisible category counts as Hidden whatever its Fade says. Fade
// only decides between Transparent and Opaque for a visible one.
Appearance appearanceOf(const DB_v2Category &category)
{
    return !category.Visible ? Hidden : category.Fade ? Transparent : Opaque;
}

Sprite iconOf(Appearance appearance) { return icon(QStringList{"透視", "不透視", "不顯示"}[appearance]); }

UIItemBase::Button row(const QString &text, const Sprite &icon)
{
    static const QColor tint(0, 160, 241);
    return {.Text = text, .Alignment = TextAnchor::MiddleLeft, .Icon = icon, .IconColor = tint};
}

} // namespace

LeftMenu::LeftMenu(ARSceneController &scene, Node *place)
    : m_scene(scene), m_panel(UILeftPanel::Load({}, UILeftPanel::FadeEnum::FadeOut))
{
    m_panel->ID = "left-panel";
    m_panel->node()->setParentNode(place);
    fillMain();
}

void LeftMenu::Close()
{
    m_panel->SetFade(UILeftPanel::FadeEnum::FadeOut);
    m_panel->Clear_ChildPage();
}

UIPageBIM *LeftMenu::makePage(const QString &title, Page name, UIPageBIM *parent)
{
    auto *page = UIPageBIM::Load(title, parent, ScrollView::Clamped);
    // The ID makes the page findable later, as the page of floors is by ForUI_FloorSelector() and
    // CloseFloors().
    page->ID = NameOf(name);
    return page;
}

void LeftMenu::fillMain()
{
    m_main = makePage(Translator::Translate("[[主選單]]"), Page::主選單, nullptr);
    const auto add = [this](const QString &name, std::function<void()> open) {
        UIItemBase::Button button = row(Translator::Translate("[[" + name + "]]"), icon(name));
        button.Style = UIItemBase::StyleEnum::arrowS;
        // `name` refers to a temporary of the call to add(), so the handler keeps its own copy for
        // later clicks.
        button.OnClick = [name, open = std::move(open)] {
            Debug2::Log(name);
            open();
        };
        m_main->AddItem(UIItemBase::Load_Button(button));
    };
    add("樓層", [this] { ForUI_FloorSelector(); });
    add("情境", [this] { openScenarios(); });
    add("篩選分類", [this] { openCategories(); });
    m_panel->AddPage(m_main);
}

// Floors.

void LeftMenu::ForUI_FloorSelector()
{
    // The list can also be requested while the panel is closed, so the panel is shown before
    // looking for the page.
    if (m_panel->Fade() == UILeftPanel::FadeEnum::FadeOut)
        m_panel->SetFade(UILeftPanel::FadeEnum::FadeIn);
    // An open page is kept instead of adding a second one with the same ID, because CloseFloors()
    // goes back from just the first page it finds.
    if (Welmar::UI::UIBase::Find(NameOf(Page::主選單_樓層)))
        return;
    UIPageBIM *page = makePage(Translator::Translate("[[樓層]]"), Page::主選單_樓層, m_main);
    const auto group = std::make_shared<Welmar::UI::UIToggleGroup>();
    group->OnChanged = [this](const QList<IUIToggle *> &on, const QList<IUIToggle *> &) {
        // Without this check, first() would be called on an empty list when no toggle is on.
        if (!on.isEmpty())
            m_scene.ChangeFloor(on.first()->Data.toInt(), true);
    };
    const auto &Floors = m_scene.MAP().Floors;
    // Runs from the last floor down to index 1, so index 0 gets no entry. With four floors the
    // candidates are 3, 2 and 1.
    for (int floor = int(Floors.size()) - 1; floor > 0; --floor) {
        if (m_scene.MAP().FloorHide.contains(Floors[floor].Name))
            continue;
        auto *item = UIItemToggle::Load(
            {.Text = Floors[floor].Name, .Group = group, .IsOn = floor == m_scene.On_Floor()});
        // The index in Floors is stored, since skipped floors make the position in the list differ
        // from it. ChangeFloor() gets this index back from the handler above.
        item->Data = floor;
        page->AddItem(item);
    }
    m_panel->AddPage(page);
}

void LeftMenu::CloseFloors()
{
    // Nothing happens if the page isn't open. The cast relies on this ID being given to a
    // UIPageBIM, as makePage() does.
    if (const auto pages = Welmar::UI::UIBase::Find(NameOf(Page::主選單_樓層)))
        static_cast<UIPageBIM *>(pages->first())->OnClick_BackBTN();
}

// Scenarios.

void LeftMenu::openScenarios()
{
    UIPageBIM *page = makePage(Translator::Translate("[[情境]]"), Page::主選單_情境, m_main);
    const auto add = [page](const QString &name, std::function<void()> apply) {
        UIItemBase::Button button = row(Translator::Translate("[[" + name + "]]"), icon(name));
        button.OnClick = [name, apply = std::move(apply)] {
            Debug2::Log(name);
            apply();
        };
        page->AddItem(UIItemBase::Load_Button(button));
    };
    add("透視管路", [this] {
        DB_v2Category::ChangeToMode(DB_v2Category::AR_3D, m_scene.MAP().Categories);
        m_scene.RemakeAndRescanItems();
    });
    add("鋼筋查驗", [this] { checkRebar(); });
    m_panel->AddPage(page);
}

// Sets Visible, Fade and Clickable for reinforcement and clears all three for the categories that
// would cover it. Other categories keep their state: walls disappear and can't be clicked, while a
// category outside the list stays as it was.
void LeftMenu::checkRebar()
{
    using Category = BuiltInCategory;
    static const QList<Category> covering{Category::OST_StructuralColumns,
                                          Category::OST_StructuralFraming,
                                          Category::OST_Floors,
                                          Category::OST_Walls,
                                          Category::OST_Site,
                                          Category::OST_Doors,
                                          Category::OST_Windows};
    for (const auto &category : m_scene.MAP().Categories) {
        const bool isRebar = category->Index == int(Category::OST_Rebar);
        // isRebar serves as condition and as value: true is written for reinforcement, false for a
        // covering category.
        if (isRebar || covering.contains(Category(category->Index)))
            category->Visible = category->Fade = category->Clickable = isRebar;
    }
    m_scene.RemakeAndRescanItems();
}

// Categories.

void LeftMenu::openCategories()
{
    UIPageBIM *page = makePage(Translator::Translate("[[篩選分類]]"), Page::主選單_篩選分類, m_main);
    for (const auto &category : m_scene.MAP().Categories) {
        UIItemBase::Button button = row(CategoryText(*category), iconOf(appearanceOf(*category)));
        button.Alignment = TextAnchor::MiddleCenter;
        button.Style = UIItemBase::StyleEnum::arrowR;
        // The item is passed on so that openCategory() can change its icon after a choice, as the
        // icon was picked when this page was built.
        button.OnClick_Response = [this, page, category](UIItemBase *item) {
            Debug2::Log("透視/不透視/不顯示");
            openCategory(*category, page, item);
        };
        page->AddItem(UIItemBase::Load_Button(button));
    }
    m_panel->AddPage(page);
}

// Offers the display states of one category. The handler keeps `category` by reference and `item`
// and `page` as pointers, so they must live as long as a choice can be made here.
void LeftMenu::openCategory(DB_v2Category &category, UIPageBIM *parent, UIItemBase *item)
{
    UIPageBIM *page = makePage(CategoryText(category), Page::主選單_篩選分類_顯示狀態, parent);
    const auto group = std::make_shared<Welmar::UI::UIToggleGroup>();
    // Read once, so that the offered toggles and the effect of a choice follow the same mode even
    // if the scene changes its mode while the page is open.
    const bool inside = m_scene.Mode() == ARSceneController::_3D;
    static const QStringList texts{"[[透視]]", "[[不透視]]", "[[隱藏]]"};
    for (const Appearance appearance : {Transparent, Opaque, Hidden}) {
        // Transparent is offered only in the mode _3D. In other modes a category that is
        // transparent already has no toggle switched on.
        if (appearance == Transparent && !inside)
            continue;
        auto *choice = UIItemToggle::Load({.Text = Translator::Translate(texts[appearance]),
                                           .Group = group,
                                           .IsOn = appearanceOf(category) == appearance,
                                           .Icon = iconOf(appearance),
                                           .IconColor = QColor(0, 160, 241)});
        choice->Data = int(appearance);
        page->AddItem(choice);
    }
    group->OnChanged = [=, this, &category](const QList<IUIToggle *> &on, const QList<IUIToggle *> &) {
        if (on.isEmpty())
            return;
        const auto appearance = Appearance(on.first()->Data.toInt());
        category.Visible = appearance != Hidden;
        // In _3D, Transparent sets Fade and Clickable, and Opaque clears both. Hiding leaves them
        // as they were, and in other modes a choice changes only Visible.
        if (inside && category.Visible)
            category.Fade = category.Clickable = appearance == Transparent;
        item->SetIcon(iconOf(appearance));
        m_scene.CloseWindows();
        m_scene.RemakeAndRescanItems();
        page->OnClick_BackBTN();
    };
    m_panel->AddPage(page);
}
