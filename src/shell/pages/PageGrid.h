#pragma once

#include "platform/rect/GridLayoutGroup.h"

// A row of pages. Their height is that of the strip without the paging bar.
class PageGrid : public GridLayoutGroup {
    Q_OBJECT

public:
    void arrange(Axis axis) override;
};
