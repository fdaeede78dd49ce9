#pragma once

#include "shell/lists/UIpageLoopMS.h"

// What a patrol checks.
class UIpageLoopPatrol : public UIpageLoopMS {
    Q_OBJECT

public:
    static UIpageLoopPatrol *Load() { return _Load<UIpageLoopPatrol>(); }
};
