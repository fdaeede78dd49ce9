#pragma once

#include "shell/listpages/PickedPeriod.h"
#include "shell/pages/UIPageGroup.h"

class UIBottomButton;

// Lists the user's work orders for a selected day. A tap on one shows its QR code, which is scanned on site.
class WorkSchedule {
public:
    static inline const QString Key = "派工單列表"; // key of its page in the page group

    // Adds the page with the list, and the button to select the day.
    explicit WorkSchedule(UIPageGroup *PageGroup);
    void show(bool visible); // shows or hides the button to select the day

    void BuildWorkSchedule(); // begins with the first entry

private:
    void read(); // keeps the scroll position
    void pickDay();

    PickedDay WorkScheduleSelected;
    TessaroUI::UIPage *m_page;
    UIBottomButton *WorkScheduleDTPicker;
};
