/*
 * Puts the device's camera picture in place of the building. SwitchOver starts begin() as a task,
 * which waits for permission, opens the camera and connects its signals; Stop undoes all of this.
 * A set m_camera means that the picture is on, while m_beginning covers the time before that.
 */
#include "viewer/scene/CameraBackground.h"

#include "capture/camera/LiveCamera.h"
#include "core/texts/Translator.h"
#include "ui/notifications/UINotification.h"
#include "viewer/scene/ARSceneController.h"

// A begin() that still waits for permission must not resume after this object is gone.
CameraBackground::~CameraBackground() { m_beginning.stop(); }

void CameraBackground::SwitchOver()
{
    // While begin() waits for the user's answer, a further call does nothing, so permission isn't
    // asked for twice.
    if (m_camera)
        Stop();
    else if (!m_beginning.running())
        m_beginning = m_scene.start(begin());
}

Task CameraBackground::begin()
{
    if (!co_await Camera::access().ask()) {
        UINotification::Show(LiveCamera::pleaseAllow("[[請允許「{0}」取用相機]]"));
        co_return;
    }
    const auto fail = [this] {
        Stop();
        UINotification::Show(Translator::Translate("[[找不到相機]]"));
    };
    if (Camera::devices().isEmpty()) {
        fail();
        co_return;
    }
    m_camera = std::make_unique<Camera>(0, QSize(1600, 1200));
    m_camera->onPicture.add([this] { m_view->show(m_camera->picture()); });
    // The walls stay until the camera delivers, so the user doesn't face an empty background while
    // it starts.
    m_camera->onReady.add([this] { showWalls(false); });
    m_camera->onFail.add(fail);
}

void CameraBackground::Stop()
{
    m_beginning.stop();
    if (!m_camera)
        return;
    // The camera goes first, so no further picture can fill the view after it has been cleared.
    m_camera.reset();
    m_view->show({});
    showWalls(true);
}

void CameraBackground::showWalls(bool shown)
{
    Scenery &scenery = m_scene.View()->scenery;
    scenery.building = shown;
    // The bool becomes an alpha of 1 or 0; a transparent background lets the picture behind the
    // scene show through.
    scenery.background.setAlphaF(shown);
    if (!shown)
        scenery.camera.fieldOfView = ZoomPanel2::DefauleViewAngle;
    m_scene.Wake();
}
