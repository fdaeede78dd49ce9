/*
 * Fills a checklist row from its item and, in a form, opens and closes a column of parts next to
 * it. The data of the parts is kept in Cells even while the column is closed, and Container exists
 * only while it is open. A change of the row's box goes to all parts with a box, and a change of a
 * part updates the row's box silently. Opening has to wait for onStart, since the column is added
 * to the row's parent.
 */
#include "ui/widgets/selectors/UISelector2.h"

#include "platform/graphics/Label.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Tweens.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/Hippo.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/scaling/Spider.h"

float UISelector2::HeightPT()
{
    // Large text alone doesn't make the row higher. The screen must also be narrower than 360
    // points, otherwise the height remains 94.
    const bool isPhone = IOSDevices::WidthPX() < Extensions::ToPixel(360.f);
    return IOSDevices::TextScale() > IOSDevices::_100 && isPhone ? 132 : 94;
}

void UISelector2::onCreate()
{
    node()->component<Hippo>()->Set({.Height = HeightPT()});
    Graphics::label(TXT)->setMaximumLineCount(IOSDevices::TextScale() > IOSDevices::_100 ? 2 : 1);
    Graphics::label(TXT1)->setMaximumLineCount(2);
}

void UISelector2::UpdateData(const std::any &Data)
{
    const auto item = std::any_cast<std::shared_ptr<Metadata>>(Data);
    QR->setActive(item->Text0.QR);
    DEL->setActive(item->Text0.DEL);
    Graphics::setText(TXT, item->Text0.Text);
    Graphics::setText(TXT1, item->Text1);
    TXT1->setActive(!item->Text1.isEmpty());
    m_quickViews->component<QuickViewGrid>()->Show(item->QuickViews);
    listen(m_detail->component<Button>(), item->OnClick_DetailBTN);
    // Comes last because it can call Checked and thus the item's callback, which then finds the
    // row filled.
    bind(this, item);
}

UISelector2 *UISelector2::Load(const Arguments &arguments)
{
    auto *row = Load();
    const auto item = std::make_shared<Metadata>(
        Metadata{.Text0 = arguments.Text0,
                 .Text1 = arguments.Text1,
                 .QuickViews = arguments.QuickViews,
                 .OnClick_DetailBTN = arguments.OnClick_DetailBTN,
                 .OnClick_Self = [](UISelector2 *self) { self->SetIsOpen(!self->IsOpen()); },
                 .EnableCheck = arguments.EnableCheck});
    row->UpdateData(item);
    row->Cells = arguments.Cells;
    row->m_isOpen = arguments.IsOpen;
    if (!arguments.EnableCheck)
        row->node()->component<Spider>()->Set({.PaddingLeft = 27});
    // Set only after UpdateData, because bind calls Checked with false there. That would already
    // report a change to the caller, although nobody has touched the box.
    item->OnValueChanged = [row, OnValueChanged = arguments.OnValueChanged](bool on) {
        // The data is updated as well as the visible cells, so that the change also reaches parts
        // that are closed.
        for (const auto &cell : row->Cells) {
            if (cell->EnableCheck)
                cell->IsOn = on;
        }
        if (row->Container)
            row->Container->SetIsOn(on);
        if (OnValueChanged)
            OnValueChanged(on);
    };
    return row;
}

void UISelector2::SetIsOpen(bool open)
{
    // Before onStart only the wish is stored, and onStart then opens the row.
    if (std::exchange(m_isOpen, open) != open && m_stands)
        turn();
}

void UISelector2::turn()
{
    if (m_isOpen && !Cells.isEmpty()) {
        Container = UISelectorCells::Load(Cells, [this] {
            // Uses Cells, because Container isn't assigned yet when cells that start as on call
            // this during Load. The silent change matters too: otherwise one ticked part would
            // tick all the others.
            SetIsOn(std::ranges::any_of(Cells, [](const auto &cell) { return cell->IsOn; }));
        });
        Container->node()->setParentNode(node()->parentNode());
        // Directly after the row, so that the column appears below it and not at the end of the
        // parent.
        Container->node()->setSiblingIndex(node()->siblingIndex() + 1);
        showParts();
    } else if (Container) {
        Container->node()->destroy();
        Container = nullptr;
    }
    SetBlocksRaycasts(false); // ignore taps during the animation
    // The row may have been hidden during the animation, so taps return only if it is visible
    // then.
    Tweens::turn(arrow(), m_isOpen ? -90 : 0,
                 {.seconds = 0.2, .done = [this] { SetBlocksRaycasts(IsVisible()); }});
}

void UISelector2::SetIsVisible(bool visible)
{
    SelectorRow::SetIsVisible(visible);
    showParts();
}

// The parts are siblings of the row, and are shown and hidden with it.
void UISelector2::showParts()
{
    if (!Container)
        return;
    Container->node()->setActive(node()->active());
    Container->node()->setVisible(node()->active() && IsVisible());
}

// Reads the data and not the cells, so it also works while the row is closed. The order is that of
// Cells.
QList<std::any> UISelector2::GetCheckCells() const
{
    QList<std::any> ticked;
    for (const auto &cell : Cells) {
        if (cell->IsOn)
            ticked.append(cell->Obj);
    }
    return ticked;
}

void UISelector2::onStart()
{
    SelectorRow::onStart();
    m_stands = true;
    if (m_isOpen)
        turn();
}

void UISelector2::onDestroy()
{
    // The column is a sibling and not a child, so it wouldn't disappear together with the row.
    if (Container)
        Container->node()->destroy();
    SelectorRow::onDestroy();
}
