/*
 * Adds entries through the base class and lists those that are pictures; other entries are
 * accepted but not listed, and refused ones leave the list unchanged.
 */
#include "bimkit/pictures/ui_image_view_action.h"

using namespace ui_corvane;

QList<ui_image_view_img *> ui_image_view_action::items() const { return living(m_items); }

bool ui_image_view_action::AddChild(ui_bim *entry)
{
    if (!ui_fade_helper::AddChild(entry))
        return false;
    if (auto *picture = dynamic_cast<ui_image_view_img *>(entry))
        m_items << picture;
    return true;
}
