#pragma once

#include "shell/pages/PageStandIn.h"

#include "platform/time/Task.h"

// The region of the building's model: it opens the viewer above the home scene. Its own page shows only as
// long as there is no model.
class PageBIM : public PageStandIn {
    Q_OBJECT

public:
    void INIT() override;
    void Reopen() override { GoToBIM(); }
    void GoToBIM();

    static void JumpTo(const QString &GUID); // shows a component
    static void Leave();                     // another region was chosen
    static void StartAgain();                // as if BIM had just been chosen
    static inline bool IsOpen = false;       // the viewer, or it will be with the next frame

private:
    Task open();
    Task openAgain();

    static inline Ref<PageBIM> s_opening;
    TaskHandle m_opening;
};
