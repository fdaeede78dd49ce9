#pragma once

#include "platform/rect/LineLayoutGroup.h"

// Children in a column, from top to bottom.
class VerticalLayoutGroup : public LineLayoutGroup {
    Q_OBJECT

public:
    VerticalLayoutGroup() : LineLayoutGroup(Axis::Y) {}
};
