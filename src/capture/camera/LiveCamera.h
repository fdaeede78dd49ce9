#pragma once

#include "platform/camera/CameraView.h"
#include "platform/input/Button.h"
#include "platform/time/Task.h"

#include <QImage>

class Camera;

// The live picture of a camera, with the buttons for the shot and for the next camera. Where there is no
// picture it says why.
class LiveCamera : public Component {
    Q_OBJECT
    Q_PROPERTY(int side MEMBER m_side) // pixels that are asked for
    Q_PROPERTY(CameraView *view MEMBER m_view)
    Q_PROPERTY(Node *info MEMBER InfoTXT)
    Q_PROPERTY(Button *change MEMBER CameraSwitchBTN)
    Q_PROPERTY(Button *shot MEMBER ShotBTN)

public:
    LiveCamera();
    ~LiveCamera() override;

    std::function<void(const QImage &)> OnShot; // the camera has stopped
    void Open();                                // asks the user first, if nobody did
    void Stop();

    static QString pleaseAllow(const QString &what); // and where in the device's settings

protected:
    void onCreate() override;
    void onDestroy() override;

private:
    Task AskPermission();
    void Play();
    void show();

    TaskHandle m_opening;
    int m_resumed = 0; // its listener
    std::unique_ptr<Camera> m_camera;
    int CamIndex = 0;
    int m_side = 0;
    CameraView *m_view = nullptr;
    Node *InfoTXT = nullptr;
    Button *CameraSwitchBTN = nullptr;
    Button *ShotBTN = nullptr;
};
