#pragma once

#include "shell/lists/UIpageLoopMS.h"

// Groups of facilities or assets.
class UIpageLoopFacilitiesGroup : public UIpageLoopMS {
    Q_OBJECT

public:
    static UIpageLoopFacilitiesGroup *Load() { return _Load<UIpageLoopFacilitiesGroup>(); }
};
