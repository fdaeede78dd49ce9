#pragma once

#include "rect/HorizontalLayoutGroup.h"
#include "scaling/LineAdapter.h"
#include "tree/Node.h"

// The paddings and spacing of its node's row.
class Cat : public LineAdapter {
    Q_OBJECT

protected:
    LineLayoutGroup *group() const override { return node()->component<HorizontalLayoutGroup>(); }
};
