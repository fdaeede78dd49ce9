#pragma once

#include "platform/camera/CameraView.h"
#include "platform/input/Button.h"
#include "platform/time/Task.h"

#include <QImage>

class Camera;

// The live picture of a camera, with buttons to take a photo and to switch the camera. Shows a message if
// there is no picture.
class LiveCamera : public Component {
    Q_OBJECT
    Q_PROPERTY(int side MEMBER m_side) // requested size in pixels
    Q_PROPERTY(CameraView *view MEMBER m_view)
    Q_PROPERTY(Node *info MEMBER InfoTXT)
    Q_PROPERTY(Button *change MEMBER CameraSwitchBTN)
    Q_PROPERTY(Button *shot MEMBER ShotBTN)

public:
    LiveCamera();
    ~LiveCamera() override;

    std::function<void(const QImage &)> OnShot; // called with the photo after the camera has stopped
    void Open();                                // asks for permission if necessary
    void Stop();

    static QString
    pleaseAllow(const QString &what); // message that asks the user to permit it in the device's settings

protected:
    void onCreate() override;
    void onDestroy() override;

private:
    Task AskPermission();
    void Play();
    void show();

    TaskHandle m_opening;
    std::unique_ptr<Camera> m_camera;
    int CamIndex = 0;
    int m_side = 0;
    CameraView *m_view = nullptr;
    Node *InfoTXT = nullptr;
    Button *CameraSwitchBTN = nullptr;
    Button *ShotBTN = nullptr;
};
