#pragma once

#include "shell/pages/PageStandIn.h"

#include "platform/time/Task.h"

// The region for the building in 3D. It opens the viewer above the home scene, and shows a page of its own
// only if there is no model.
class PageBIM : public PageStandIn {
    Q_OBJECT

public:
    void INIT() override;
    void Reopen() override { GoToBIM(); }
    void GoToBIM();

    static void JumpTo(const QString &GUID); // shows a component
    static void Leave();                     // call it when another region is selected
    static void StartAgain();                // repeats what selecting the region does
    static inline bool IsOpen = false;       // the viewer is open or will open in the next frame

private:
    Task open();
    Task openAgain();

    static inline Ref<PageBIM> s_opening;
    TaskHandle m_opening;
};
