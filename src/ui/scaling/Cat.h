#pragma once

#include "platform/rect/HorizontalLayoutGroup.h"
#include "platform/tree/Node.h"
#include "ui/scaling/LineAdapter.h"

// Sets paddings and spacing of its node's row.
class Cat : public LineAdapter {
    Q_OBJECT

protected:
    LineLayoutGroup *group() const override { return node()->component<HorizontalLayoutGroup>(); }
};
