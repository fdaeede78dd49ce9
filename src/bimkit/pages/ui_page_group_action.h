#pragma once

#include "bimkit/kit/ui_insert_point.h"

class VerticalLayoutGroup;

namespace ui_corvane {

// The base of pages and groups: a column of widgets.
class ui_page_group_action : public ui_insert_point {
    Q_OBJECT

public:
    void SetPadding(int Left, int Right, int Top, int Bottom);
    float Spacing() const;
    void SetSpacing(float spacing);

protected:
    VerticalLayoutGroup *VLG() const;
};

} // namespace ui_corvane
