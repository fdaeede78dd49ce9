#pragma once

#include "bimkit/kit/I_ui_anim_direction.h"
#include "bimkit/kit/ui_insert_point.h"

namespace ui_corvane {

// A container that slides in when it is created.
class ui_fade_helper : public ui_insert_point, public I_ui_anim_direction {
    Q_OBJECT

public:
    void RemoveAllListeners() override { RemoveFadeListeners(); }

    using Attribute =
        SlideAttribute<ui_fade_helper, SlideCodes{49, 50, 51, 52, 53, 54}, ui_insert_point::Attribute>;

protected:
    void onStart() override { enter(); }
    Node *ContainerRT() const override;
};

} // namespace ui_corvane
