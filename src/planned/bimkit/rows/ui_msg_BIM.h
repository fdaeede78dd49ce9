#pragma once

#include "planned/bimkit/rows/ui_item_fade.h"

namespace ui_corvane {

// A message that slides in.
class ui_msg_BIM : public ui_item_fade {
    Q_OBJECT
};

} // namespace ui_corvane
