#pragma once

#include "platform/rect/LineLayoutGroup.h"

// Children in a row, from left to right.
class HorizontalLayoutGroup : public LineLayoutGroup {
    Q_OBJECT

public:
    HorizontalLayoutGroup() : LineLayoutGroup(Axis::X) {}
};
