#pragma once

#include "planned/bimkit/pages/ui_group.h"

namespace ui_corvane {

// A group without a head.
class ui_group_none : public ui_group {
    Q_OBJECT
};

} // namespace ui_corvane
