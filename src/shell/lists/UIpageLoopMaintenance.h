#pragma once

#include "shell/lists/UIpageLoopMS.h"

// What is to be maintained.
class UIpageLoopMaintenance : public UIpageLoopMS {
    Q_OBJECT

public:
    static UIpageLoopMaintenance *Load() { return _Load<UIpageLoopMaintenance>(); }
};
