#pragma once

#include "platform/camera/Camera.h"
#include "platform/time/Task.h"

class ARSceneController;
class CameraView;

// The picture of the device's camera behind the services of the building, in place of its walls.
class CameraBackground {
public:
    CameraBackground(ARSceneController &scene, CameraView *view) : m_scene(scene), m_view(view) {}
    ~CameraBackground();

    void SwitchOver(); // on and off
    void Stop();

private:
    Task begin();
    void showWalls(bool shown);

    ARSceneController &m_scene;
    CameraView *m_view;
    std::unique_ptr<Camera> m_camera;
    TaskHandle m_beginning;
};
