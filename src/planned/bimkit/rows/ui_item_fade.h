#pragma once

#include "bimkit/kit/I_ui_anim_direction.h"
#include "bimkit/rows/ui_item.h"

namespace ui_corvane {

// A row whose content slides in when it is created, and can slide out.
class ui_item_fade : public ui_item, public I_ui_anim_direction {
    Q_OBJECT

public:
    void RemoveAllListeners() override;

    using Attribute = SlideAttribute<ui_item_fade, SlideCodes{2, 3, 4, 5, 6, 7}, ui_item::Attribute>;

protected:
    void onStart() override { enter(); }
    Node *ContainerRT() const override;
    double wayOut() const override { return dist; }
    void blockRaycasts(bool block) override;
    void gone() override;
};

} // namespace ui_corvane
