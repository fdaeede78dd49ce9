#pragma once

#include "capture/camera/LiveCamera.h"
#include "capture/editor/PhotoEditor.h"
#include "ui/widgets/TessaroUIBase.h"

// A sheet that brings one photo, from the camera or the device's library. The user may draw on it.
class UIPhotoPickerPanel : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(LiveCamera *camera MEMBER m_camera)
    Q_PROPERTY(PhotoEditor *editor MEMBER m_editor)
    Q_PROPERTY(Button *cancel MEMBER CancelBTN)
    Q_PROPERTY(Button *library MEMBER PhotoLibraryBTN)

public:
    using Receiver = std::function<void(int width, int height, const QByteArray &JPEG)>;

    // Nothing happens while one is open. Cancelled it tells nothing. The page comes from
    // TessaroUI::Utility::FindCanvasRoot and is hidden meanwhile.
    static void Load(CanvasGroup *PreCanvas, Receiver OnComplete);

    // The pixels of a picture, row by row, turned by 90° or by 180° (in place). `w` and `h` are its size
    // before.
    static QList<QRgb> RotateTexture90(const QList<QRgb> &pixels, int w, int h, bool clockwise);
    static QList<QRgb> &RotateTexture180(QList<QRgb> &pixels);

protected:
    void onCreate() override;

private:
    static constexpr int MAX_Size = 1920; // of a photo from the library

    Task OpenLibrary();
    Task Take(QString path);
    void ShowPhotoEdit(const QImage &photo);
    Task Deliver(QImage photo);

    static inline Ref<UIPhotoPickerPanel> Instance;

    Receiver OnComplete;
    LiveCamera *m_camera = nullptr;
    PhotoEditor *m_editor = nullptr;
    Button *CancelBTN = nullptr;
    Button *PhotoLibraryBTN = nullptr;
};
