#pragma once

#include "platform/rect/VerticalLayoutGroup.h"
#include "platform/tree/Node.h"
#include "ui/scaling/LineAdapter.h"

// Sets paddings and spacing of its node's column.
class Spider : public LineAdapter {
    Q_OBJECT

protected:
    LineLayoutGroup *group() const override { return node()->component<VerticalLayoutGroup>(); }
};
