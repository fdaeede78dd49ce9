#pragma once

#include "platform/input/ToggleGroup.h"
#include "ui/widgets/TessaroUIBase.h"

class UISortByItem;

// The keys by which a list can be sorted. One is chosen; tapping it again turns the direction round.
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
    bool ToMax = false; // ascending; whatever the key
};
