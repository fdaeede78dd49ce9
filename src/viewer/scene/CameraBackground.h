#pragma once

#include "platform/camera/Camera.h"
#include "platform/time/Task.h"

class ARSceneController;
class CameraView;

// Shows the live picture of the device's camera behind the services, instead of the walls of the building.
class CameraBackground {
public:
    CameraBackground(ARSceneController &scene, CameraView *view) : m_scene(scene), m_view(view) {}
    ~CameraBackground();

    void SwitchOver(); // switches it on or off
    void Stop();
    QImage TakeSnapshot() const { return m_camera ? m_camera->picture() : QImage(); }

private:
    Task begin();
    void showWalls(bool shown);

    ARSceneController &m_scene;
    CameraView *m_view;
    std::unique_ptr<Camera> m_camera;
    TaskHandle m_beginning;
};
