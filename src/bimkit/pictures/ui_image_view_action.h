#pragma once

#include "bimkit/kit/ui_fade_helper.h"
#include "bimkit/pictures/ui_image_view_img.h"

namespace ui_corvane {

// The base of widgets that contain pictures.
class ui_image_view_action : public ui_fade_helper {
    Q_OBJECT

public:
    QList<ui_image_view_img *> items() const; // in the order in which they were added
    bool AddChild(ui_bim *entry) override;

protected:
    QList<Ref<ui_image_view_img>> m_items;
};

} // namespace ui_corvane
