#pragma once

#include "platform/time/Event.h"
#include "platform/time/Task.h"
#include "shell/pages/PageBase.h"

// Tells a list that the user comes back to it: from a view above, from another region or from another app.
// A sheet above the list may still change its rows, so the list is told once the sheet is gone.
// It is also told when records came while it is open, such as those of a slow first download that went on in
// the background.
class CameBack : public Component {
    Q_OBJECT

public:
    static void tell(Node *list, std::function<void()> act); // once the list stands in the shown region

protected:
    void onCreate() override;
    void onEnable() override { act(); }
    void onDestroy() override;

private:
    void act();
    Task afterSlide();
    Task afterSheet();

    std::function<void()> m_act;
    UIStatusButtonGroup *m_header = nullptr;
    int m_depth = 0; // views that are open while the list is seen
    Event<bool>::Id m_resumed = {};
    Event<>::Id m_back = {}, m_synchronised = {};
    TaskHandle m_slide;
    Event<>::Id m_sheets = {};
    bool m_waitsForSheet = false;
};
