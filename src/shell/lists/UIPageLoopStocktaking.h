#pragma once

#include "shell/lists/UIpageLoopMS.h"

// What is to be counted; also the messages.
class UIPageLoopStocktaking : public UIpageLoopMS {
    Q_OBJECT

public:
    static UIPageLoopStocktaking *Load() { return _Load<UIPageLoopStocktaking>(); }
};
