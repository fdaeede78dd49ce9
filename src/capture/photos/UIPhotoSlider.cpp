/*
 * Fills a scrolling strip with one cell per photo, in the given order, and tracks the cells in
 * m_cells.
 */
#include "capture/photos/UIPhotoSlider.h"

#include "ui/scaling/Hippo.h"
#include "ui/widgets/scroll/ScrollRectVY.h"

UIPhotoSlider *UIPhotoSlider::Load(const Photos &PICs, bool CanEdit, UIPhotoCell::Handler OnChanged,
                                   bool CanNote)
{
    auto *strip = UIBase::Load<UIPhotoSlider>();
    for (const UIPhotoCell::Photo &photo : PICs)
        strip->AddChild(UIPhotoCell::Load(photo, CanEdit, OnChanged, CanNote));
    return strip;
}

UIPhotoSlider *UIPhotoSlider::Load(const Photos &PICs, bool CanEdit, Handler OnChanged, bool CanNote)
{
    // The explicit type selects the other overload. The handlers follow below, because they need
    // the pointers to the strip and the cell.
    UIPhotoSlider *strip = Load(PICs, CanEdit, UIPhotoCell::Handler(), CanNote);
    for (UIPhotoCell *cell : std::as_const(strip->m_cells)) {
        // An empty handler must not be wrapped: the cell would take the wrapper for a real one,
        // and calling it would throw and undo each change.
        if (OnChanged)
            cell->OnChanged = [=](const UIPhotoCell::Change &change) { OnChanged(strip, change, cell); };
    }
    return strip;
}

void UIPhotoSlider::AddChild(UIPhotoCell *cell)
{
    cell->node()->setParentNode(node()->component<ScrollRectVY>()->content());
    m_cells << cell;
    // One cell with a note is enough to enlarge the strip; removing it doesn't reduce the height.
    if (cell->CanNote())
        node()->component<Hippo>()->Set({.Height = HeightWithNotes});
}

void UIPhotoSlider::RemoveChild(UIPhotoCell *cell)
{
    if (m_cells.removeOne(cell))
        cell->node()->destroy();
}
