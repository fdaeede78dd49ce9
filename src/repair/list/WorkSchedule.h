#pragma once

#include "platform/data/DateTime.h"
#include "shell/pages/UIPageGroup.h"

class UIBottomButton;

// The work orders of the signed-in worker for one day, each with a code to be scanned on site.
class WorkSchedule {
public:
    static inline const QString Key = "派工單列表"; // of its page

    explicit WorkSchedule(UIPageGroup *PageGroup); // adds its page and its button
    void show(bool visible);                       // the button

    void BuildWorkSchedule();

private:
    void pickDay();

    DateTime WorkScheduleSelected = DateTime::now();
    TessaroUI::UIPage *m_page;
    UIBottomButton *WorkScheduleDTPicker;
};
