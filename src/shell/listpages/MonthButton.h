#pragma once

#include "shell/listpages/PickedPeriod.h"
#include "ui/widgets/buttons/UIBottomButton.h"

// The button above a list that shows its period and opens a picker.
class MonthButton {
public:
    struct Arguments {
        PickedPeriod *Period = nullptr;
        PickedDay *Day = nullptr; // instead of a period
        QString Label = "[[執行月份]]";
        std::function<void()> OnSelected = {}; // must rebuild the list
        bool ShowMonthOnly = false;
        bool HideYearSwitch = false;
    };
    static UIBottomButton *Load(const Arguments &arguments);

    // Updates the text when the date has changed. True if the period is now another one.
    static bool Refresh(UIBottomButton *button, const Arguments &arguments);
};
