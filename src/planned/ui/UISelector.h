#pragma once

#include "ui/widgets/selectors/UISelector2.h"

// A row of a form that expands to its parts, which have actions but no check boxes.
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
