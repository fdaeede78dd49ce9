#pragma once

#include "planned/bimkit/pages/ui_group.h"

namespace ui_corvane {

// A group below a coloured bar.
class ui_group_lable : public ui_group {
    Q_OBJECT

public:
    QColor HeadColor() const;
    void SetHeadColor(const QColor &color);

    struct Attribute : ui_group::Attribute {
        static AttributeOption HeadColor(const QColor &color)
        {
            return {37, &ui_group_lable::SetHeadColor, color};
        }
    };
};

} // namespace ui_corvane
