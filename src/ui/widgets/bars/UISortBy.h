#pragma once

#include "platform/input/ToggleGroup.h"
#include "ui/widgets/TessaroUIBase.h"

class UISortByItem;

// The sort keys of a list. Tapping the selected one again reverses the order.
class UISortBy : public TessaroUI::UIBase {
    Q_OBJECT

public:
    static UISortBy *Load(bool AllowSwitchOff = false)
    {
        auto *bar = UIBase::Load<UISortBy>();
        bar->Group()->setAllowSwitchOff(AllowSwitchOff);
        return bar;
    }

    ToggleGroup *Group() const { return node()->component<ToggleGroup>(); }
    Ref<UISortByItem> Selected;
    bool ToMax = false; // ascending; applies to all keys
};
