#pragma once

#include "ui/widgets/selectors/UISelector2.h"

// A row of a form that opens its parts below itself, each with something to do and nothing to tick.
class UISelector {
public:
    struct Arguments {
        Marked Text0 = {};
        QString Text1 = {};
        ::QuickViews QuickViews = {};
        QList<std::pair<QString, std::function<void()>>> Cells = {};
        bool IsOpen = false;
        std::function<void()> OnClick_DetailBTN = {};
    };
    static UISelector2 *Load(const Arguments &arguments);
};
