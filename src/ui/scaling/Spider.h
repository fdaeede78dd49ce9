#pragma once

#include "rect/VerticalLayoutGroup.h"
#include "scaling/LineAdapter.h"
#include "tree/Node.h"

// The paddings and spacing of its node's column.
class Spider : public LineAdapter {
    Q_OBJECT

protected:
    LineLayoutGroup *group() const override { return node()->component<VerticalLayoutGroup>(); }
};
