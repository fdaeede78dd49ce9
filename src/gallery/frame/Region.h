#pragma once

#include "gallery/frame/Exhibit.h"
#include "platform/rect/LayoutGroup.h"
#include "shell/pages/PageBase.h"

// Opens an empty region of the app on a page of the gallery.
inline const PageBase::UIViewGroup &openRegion(Exhibit &page, const QString &caption, const QString &title)
{
    Node *ground = page.ground(caption, 640);
    ground->component<LayoutGroup>()->remove();
    Templates::load("_tessaroui/PageRoot")->setParentNode(ground);
    PageBase::Reset();
    PageBase::FocusOn(RegionEnum_all::修繕);
    PageBase::Target().StatusGroup->AddTitle(title);
    return PageBase::Target();
}
