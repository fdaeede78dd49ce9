/*
 * Builds the viewer's menu on a canvas: a root page whose rows lead to floors, situations and
 * filter categories. The helpers make a page with its ID, a page of exclusive toggles, and a row
 * with an arrow. Subpages are not built up front; tapping a row creates its page and hands it to
 * the menu. Each page is given its parent, which links the levels from the category states back to
 * the root.
 */
#include "bimkit/menu/UILeftPanel.h"
#include "bimkit/revit/BuiltInCategory.h"
#include "bimkit/revit/RevitDictionary.h"
#include "gallery/frame/KitPage.h"
#include "ui/viewerkit/UIItemBase.h"
#include "ui/viewerkit/UIItemToggle.h"

using Page = PageNameEnum;

// The ID comes from the enum and the title is only shown, so pages can share an ID under different
// titles. The root passes a null parent.
static UIPageBIM *makePage(const QString &title, Page name, UIPageBIM *parent)
{
    auto *page = UIPageBIM::Load(title, parent, ScrollView::Clamped);
    page->ID = NameOf(name);
    return page;
}

// All toggles share one group, and the one equal to the first text starts on. A page made anew
// therefore begins with its first choice, so keep the texts distinct.
static UIPageBIM *choice(const QString &title, Page name, UIPageBIM *parent, const QStringList &texts)
{
    UIPageBIM *page = makePage(title, name, parent);
    const auto group = std::make_shared<Welmar::UI::UIToggleGroup>();
    for (const QString &text : texts)
        page->AddItem(UIItemToggle::Load({.Text = text, .Group = group, .IsOn = text == texts.first()}));
    return page;
}

// Only open differs in behaviour between rows; style, alignment and tint are fixed here so the
// menu looks uniform.
static void addRow(UIPageBIM *page, const QString &text, const QString &icon,
                   const std::function<void()> &open)
{
    page->AddItem(UIItemBase::Load_Button({.Text = text,
                                           .Style = UIItemBase::StyleEnum::arrowS,
                                           .Alignment = TextAnchor::MiddleLeft,
                                           .OnClick = open,
                                           .Icon = Exhibit::icon(icon),
                                           .IconColor = ColorRainbow::Color(ColorToolEnum::PrimaryColor)}));
}

EXHIBIT(UILeftPanel)
{
    // Fills the dictionary before the filter row asks it for category names.
    RevitDictionary::INIT();
    page.caption("the menu of the 3D viewer, over its whole height: the tab opens it");
    Node *viewer = openCanvas(page);
    auto *menu = UILeftPanel::Load("A棟", UILeftPanel::FadeEnum::FadeOut);
    menu->node()->setParentNode(viewer);

    UIPageBIM *root = makePage("主選單", Page::主選單, nullptr);
    // The pointers are captured by value, because the handler runs long after this body has
    // returned and its locals are gone.
    addRow(root, "樓層", "New_樓層", [menu, root] {
        menu->AddPage(choice("樓層", Page::主選單_樓層, root, {"B2", "B1", "1F", "2F", "3F"}));
    });
    addRow(root, "情境", "New_情境", [menu, root] {
        menu->AddPage(choice("情境", Page::主選單_情境, root, {"全部", "透視管路", "鋼筋查驗"}));
    });
    addRow(root, "篩選分類", "New_篩選分類", [menu, root] {
        UIPageBIM *filter = makePage("篩選分類", Page::主選單_篩選分類, root);
        for (const auto category :
             {BuiltInCategory::OST_MechanicalEquipment, BuiltInCategory::OST_PipeCurves,
              BuiltInCategory::OST_Walls, BuiltInCategory::OST_Doors, BuiltInCategory::OST_Floors,
              BuiltInCategory::OST_StructuralColumns, BuiltInCategory::OST_LightingFixtures,
              BuiltInCategory::OST_Sprinklers, BuiltInCategory::OST_ElectricalEquipment}) {
            // The name serves as row text here and as the title of the page that the row opens.
            const QString name = RevitDictionary::GetText(category);
            // Capturing name by value gives each row its own category, as the loop variable ends
            // with the round. The state pages all use the same enum value and differ by title.
            addRow(filter, name, "New_透視", [menu, filter, name] {
                menu->AddPage(
                    choice(name, Page::主選單_篩選分類_顯示狀態, filter, {"透視", "不透視", "不顯示"}));
            });
        }
        menu->AddPage(filter);
    });
    // The root is added last, once its three rows are in place.
    menu->AddPage(root);
}
