#pragma once

#include "platform/camera/CameraView.h"
#include "platform/input/Button.h"
#include "platform/time/Task.h"
#include "ui/widgets/TessaroUIBase.h"

class Camera;

// A sheet that brings one photo, from the camera or the device's library.
class UIPhotoPickerPanel : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(CameraView *view MEMBER m_view)
    Q_PROPERTY(Node *info MEMBER InfoTXT)
    Q_PROPERTY(Button *cancel MEMBER CancelBTN)
    Q_PROPERTY(Button *library MEMBER PhotoLibraryBTN)
    Q_PROPERTY(Button *change MEMBER CameraSwitchBTN)
    Q_PROPERTY(Button *shot MEMBER ShotBTN)

public:
    using Receiver = std::function<void(int width, int height, const QByteArray &JPEG)>;

    // Nothing happens while one is open. Cancelled it tells nothing. The page comes from
    // TessaroUI::Utility::FindCanvasRoot and is hidden meanwhile.
    static void Load(CanvasGroup *PreCanvas, Receiver OnComplete);

    UIPhotoPickerPanel();
    ~UIPhotoPickerPanel() override;

protected:
    void onCreate() override;
    void onDestroy() override;

private:
    static constexpr int REQUESTED_SIDE = 1080;
    static constexpr int MAX_Size = 1920; // of a photo from the library

    Task StartCamera();
    void Play();
    void Stop();
    void show();
    void say(const QString &text);
    Task OpenLibrary();
    Task take(QString path);
    void deliver(const QImage &photo);

    static inline Ref<UIPhotoPickerPanel> Instance;

    Receiver OnComplete;
    std::unique_ptr<Camera> m_camera;
    int CamIndex = 0;
    CameraView *m_view = nullptr;
    Node *InfoTXT = nullptr;
    Button *CancelBTN = nullptr;
    Button *PhotoLibraryBTN = nullptr;
    Button *CameraSwitchBTN = nullptr;
    Button *ShotBTN = nullptr;
};
