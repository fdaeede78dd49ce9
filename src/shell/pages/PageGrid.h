#pragma once

#include "platform/rect/GridLayoutGroup.h"

// A row of pages. Their height is that of the strip without the paging bar. A page below an open view keeps
// its height, although the strips around it change, so that its list stays where it is.
class PageGrid : public GridLayoutGroup {
    Q_OBJECT

public:
    void arrange(Axis axis) override;
};
