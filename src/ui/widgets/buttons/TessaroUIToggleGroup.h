#pragma once

#include "platform/input/ToggleGroup.h"
#include "ui/widgets/TessaroUIBase.h"

namespace TessaroUI {

class UIToggle;

// Holds options of which one is chosen.
class UIToggleGroup : public UIBase {
    Q_OBJECT

public:
    static UIToggleGroup *Load(bool AllowSwitchOff = false)
    {
        auto *group = UIBase::Load<UIToggleGroup>();
        group->toggleGroup()->setAllowSwitchOff(AllowSwitchOff);
        return group;
    }

    ToggleGroup *toggleGroup() const { return node()->component<ToggleGroup>(); }
    Ref<UIToggle> Selected; // the last one; it stays even if that is switched off
};

} // namespace TessaroUI
