#pragma once

#include "platform/input/ToggleGroup.h"
#include "ui/widgets/TessaroUIBase.h"

namespace TessaroUI {

class UIToggle;

// A group of options, one of which is selected.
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
    Ref<UIToggle> Selected; // the option that was selected last, even if it has been switched off since
};

} // namespace TessaroUI
