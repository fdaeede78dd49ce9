#pragma once

#include "bimkit/panel/ui_panel_head.h"

namespace ui_corvane {

// A head with an arrow of its own.
class ui_panel_head_arrow : public ui_panel_head {
    Q_OBJECT

public:
    Event<> OnClick_ArrowBTN;

protected:
    void onCreate() override
    {
        node()->child("BtnArrow")->component<Button>()->onClick.add([this] { OnClick_ArrowBTN.raise(); });
    }
};

} // namespace ui_corvane
