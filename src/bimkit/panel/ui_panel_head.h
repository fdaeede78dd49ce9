#pragma once

#include "bimkit/rows/ui_item.h"
#include "platform/input/Button.h"

namespace ui_corvane {

// The head of a side panel. Most kinds have a button that closes it.
class ui_panel_head : public ui_item {
    Q_OBJECT
    Q_PROPERTY(Button *button MEMBER HeadBTN)

public:
    Button *HeadBTN = nullptr;

    struct Attribute : ui_item::Attribute {
        static AttributeOption HeadBTN(Button *button) { return {164, &ui_panel_head::HeadBTN, button}; }
    };
};

} // namespace ui_corvane
