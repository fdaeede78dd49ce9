#pragma once

#include "shell/listpages/PickedPeriod.h"
#include "ui/widgets/buttons/UIBottomButton.h"

// The button above a list that names its period and lets the user pick another one.
class MonthButton {
public:
    struct Arguments {
        PickedPeriod *Period = nullptr;
        PickedDay *Day = nullptr; // in place of a period
        QString Label = "[[執行月份]]";
        std::function<void()> OnSelected = {}; // the list is to be built anew
        bool ShowMonthOnly = false;
        bool HideYearSwitch = false;
    };
    static UIBottomButton *Load(const Arguments &arguments);

    // After another month or day began. True if it names another period now.
    static bool Refresh(UIBottomButton *button, const Arguments &arguments);
};
