/*
 * Stacks widgets through the VerticalLayoutGroup on its node. Load leaves the spacing that the
 * node comes with unless the caller passes one.
 */
#pragma once

#include "platform/rect/VerticalLayoutGroup.h"
#include "ui/widgets/pages/UILayout.h"

// A column of widgets.
class UIVerticalLayout : public UILayout {
    Q_OBJECT

public:
    static UIVerticalLayout *Load(std::optional<float> Spacing = {}) // pixels
    {
        auto *column = UIBase::Load<UIVerticalLayout>();
        if (Spacing)
            column->VLG()->setSpacing(double(*Spacing));
        return column;
    }

    VerticalLayoutGroup *VLG() const { return node()->component<VerticalLayoutGroup>(); }
};
