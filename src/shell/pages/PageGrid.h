#pragma once

#include "platform/rect/GridLayoutGroup.h"

// One row of pages, each as high as the strip, less the paging bar that hangs below it.
class PageGrid : public GridLayoutGroup {
    Q_OBJECT

public:
    void arrange(Axis axis) override;
};
