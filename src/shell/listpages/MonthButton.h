#pragma once

#include "shell/listpages/PickedPeriod.h"
#include "ui/widgets/buttons/UIBottomButton.h"

// The button above a list that names its period and lets the user pick another one.
class MonthButton {
public:
    struct Arguments {
        PickedPeriod *Period = nullptr;
        QString Label = "[[執行月份]]";
        std::function<void()> OnSelected = {}; // the list is to be built anew
        bool ShowMonthOnly = false;
        bool HideYearSwitch = false;
    };
    static UIBottomButton *Load(const Arguments &arguments);

    // After the period changed otherwise, or another month began.
    static void Refresh(UIBottomButton *button, const PickedPeriod &Period,
                        const QString &Label = "[[執行月份]]");
};
