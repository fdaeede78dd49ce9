/*
 * Hands the default angle to OnZoom after a tap and shows the camera's angle on a slider.
 */
#include "planned/viewer/ZoomPanel.h"

#include "viewer/controls/Faded.h"
#include "viewer/controls/ZoomPanel2.h"

void ZoomPanel::onCreate()
{
    BTN100->onClick.add([this] {
        if (OnZoom)
            OnZoom(ZoomPanel2::DefauleViewAngle);
    });
}

void ZoomPanel::Follow(const ViewCamera &camera)
{
    // An orthographic view counts as the default angle, so the panel is hidden in it.
    const float angle = camera.orthographic ? ZoomPanel2::DefauleViewAngle : camera.fieldOfView;
    m_slider->showValue(ZoomPanel2::ValueOf(angle));
    showFaded(node(), angle != ZoomPanel2::DefauleViewAngle);
}
