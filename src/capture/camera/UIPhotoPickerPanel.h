#pragma once

#include "capture/camera/LiveCamera.h"
#include "capture/editor/PhotoEditor.h"
#include "ui/widgets/TessaroUIBase.h"

// A sheet to take a photo or select one from the device's library. The user can draw on it.
class UIPhotoPickerPanel : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(LiveCamera *camera MEMBER m_camera)
    Q_PROPERTY(PhotoEditor *editor MEMBER m_editor)
    Q_PROPERTY(Button *cancel MEMBER CancelBTN)
    Q_PROPERTY(Button *library MEMBER PhotoLibraryBTN)

public:
    using Receiver = std::function<void(int width, int height, const QByteArray &JPEG)>;

    // No effect if one is already open. OnComplete isn't called after a cancel. PreCanvas, from
    // TessaroUI::Utility::FindCanvasRoot, is hidden meanwhile.
    static void Load(CanvasGroup *PreCanvas, Receiver OnComplete);

    // Rotate the pixels of a picture by 90° or, in place, by 180°. `w` and `h` are the original size.
    static QList<QRgb> RotateTexture90(const QList<QRgb> &pixels, int w, int h, bool clockwise);
    static QList<QRgb> &RotateTexture180(QList<QRgb> &pixels);

protected:
    void onCreate() override;

private:
    static constexpr int MAX_Size = 1920; // longer side of photos from the library in pixels

    Task OpenLibrary();
    Task Take(QString path);
    void ShowPhotoEdit(const QImage &photo);
    Task Deliver(QImage photo);

    static inline Ref<UIPhotoPickerPanel> Instance;

    Receiver OnComplete;
    TaskHandle m_taking; // of a photo from the library
    LiveCamera *m_camera = nullptr;
    PhotoEditor *m_editor = nullptr;
    Button *CancelBTN = nullptr;
    Button *PhotoLibraryBTN = nullptr;
};
