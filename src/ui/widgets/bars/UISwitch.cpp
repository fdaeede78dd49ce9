/*
 * Lays out a row of tabs as equal cells of a grid and, unless switching off is allowed, makes sure
 * that a tab is on at the start. UISwitchItem::Load puts its tab under the bar's node and then
 * calls FixSize, which counts the children and computes the cells anew; a change of orientation
 * does the same. AddChild only attaches its button, which the next FixSize counts like a tab.
 */
#include "ui/widgets/bars/UISwitch.h"

#include "platform/graphics/Label.h"
#include "platform/graphics/Letters.h"
#include "platform/rect/GridLayoutGroup.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/widgets/bars/UISwitchItem.h"
#include "ui/widgets/buttons/UISupperButton.h"
#include "ui/widgets/pages/TessaroUIBox.h"

#include <QFontMetricsF>

UISwitch *UISwitch::Load(bool AllowSwitchOff, std::optional<QSizeF> CellSize)
{
    auto *bar = UIBase::Load<UISwitch>();
    bar->Group()->setAllowSwitchOff(AllowSwitchOff);
    bar->CellSize = CellSize;
    return bar;
}

void UISwitch::FixSize()
{
    const int tabs = int(node()->children().size()) - 1; // without the track
    // The division below needs at least one tab.
    if (tabs == 0)
        return;
    const int sides = Extensions::ToPixel(20, false, {}, false);
    const Node *parent = CellSize ? node()->parentNode() : nullptr; // such a bar may stand outside of a page
    const double room = parent ? parent->width() : double(TessaroUI::UIBox::PageWidth());
    const double width = (room - 2 * sides) / tabs;
    const double margins = 2 * double(Extensions::ToPixel(3.f, false, {}, false));
    QSizeF cell = CellSize.value_or(QSizeF(width, Extensions::ToPixel(32, true, 3, false)));
    // The given width grows for the widest name, but not beyond an equal share of the room: with
    // 60 given and a share of 120, a need of 96 makes the cell 96 wide, and a need of 150 makes it
    // 120.
    if (CellSize)
        cell.setWidth(std::max(cell.width(), std::min(width, widestName() + margins)));
    auto *grid = node()->component<GridLayoutGroup>();
    grid->setPaddingLeft(CellSize ? 0 : sides);
    grid->setPaddingRight(CellSize ? 0 : sides);
    grid->setCellSize(cell);
    m_track->setSizeDelta({cell.width() * tabs, cell.height()});

    const double roomOfText = cell.width() * 1.34 - margins;
    std::vector<Letters::Place> texts;
    for (const auto *tab : node()->componentsBelow<UISwitchItem>())
        texts.push_back({tab->Words(), roomOfText}); // measured with the font of an unselected tab
    Letters::share(texts);
}

// Measures each name in bold, so the cell needn't grow when its tab is selected. Rounding up and
// adding 1 turns 57.2 into 59. Without tabs the result is 0.
double UISwitch::widestName() const
{
    double widest = 0;
    for (const auto *tab : node()->componentsBelow<UISwitchItem>()) {
        QFont font = tab->Words()->font();
        font.setBold(true); // as soon as the tab is selected
        // QFont needs a pixel size above zero.
        font.setPixelSize(std::max(1, tab->Words()->letters()));
        widest = std::max(widest, std::ceil(QFontMetricsF(font).horizontalAdvance(tab->Text())) + 1);
    }
    return widest;
}

void UISwitch::AddChild(UISupperButton *Child) { Child->node()->setParentNode(node()); }

void UISwitch::onCreate()
{
    listen(IOSDevices::OnOrientationChanged, [this] { FixSize(); });
}

void UISwitch::onStart()
{
    UIBase::onStart();
    const auto tabs = node()->componentsBelow<UISwitchItem>();
    // SetIsOn also calls the tab's OnSelected, as if it had been tapped.
    if (!Group()->allowSwitchOff() && !tabs.isEmpty() && std::ranges::none_of(tabs, &UISwitchItem::IsOn))
        tabs.first()->SetIsOn(true);
}
