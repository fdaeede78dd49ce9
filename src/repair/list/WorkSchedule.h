#pragma once

#include "platform/data/DateTime.h"
#include "shell/pages/UIPageGroup.h"

class UIBottomButton;

// The user's work orders for a day, each with a QR code to be scanned on site.
class WorkSchedule {
public:
    static inline const QString Key = "派工單列表"; // key of its page

    explicit WorkSchedule(UIPageGroup *PageGroup); // adds the page and the button for the day
    void show(bool visible);                       // shows or hides the button

    void BuildWorkSchedule();

private:
    void pickDay();

    DateTime WorkScheduleSelected = DateTime::now();
    TessaroUI::UIPage *m_page;
    UIBottomButton *WorkScheduleDTPicker;
};
