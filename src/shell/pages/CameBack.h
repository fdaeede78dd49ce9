#pragma once

#include "platform/time/Event.h"
#include "platform/time/Task.h"
#include "shell/pages/PageBase.h"

// Notifies a list when the user returns to it from a view above, another region or another app, when a
// synchronisation in the background ends, and when the screen is turned. If a sheet is open above the list,
// the notification waits until it is closed, because the sheet may still change the list's rows. After a long
// break, the region's page is replaced instead.
class CameBack : public Component {
    Q_OBJECT

public:
    // Call it after the list was added to the current region.
    static void tell(Node *list, std::function<void()> act);

protected:
    void onCreate() override;
    void onEnable() override { act(); }

private:
    void act();
    Task afterSlide();
    Task afterSheet();
    static Task replacePage();

    std::function<void()> m_act;
    UIStatusButtonGroup *m_header = nullptr;
    int m_depth = 0; // number of open views while the list is visible
    TaskHandle m_slide;
    bool m_waitsForSheet = false;
};
