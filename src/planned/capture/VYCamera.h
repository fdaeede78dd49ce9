#pragma once

#include "capture/camera/LiveCamera.h"
#include "capture/editor/PhotoEditor.h"

// A full-screen camera. The user can draw on the photo.
class VYCamera : public Component {
    Q_OBJECT
    Q_PROPERTY(LiveCamera *camera MEMBER m_camera)
    Q_PROPERTY(PhotoEditor *editor MEMBER photoEditor)
    Q_PROPERTY(Button *collection MEMBER CollectionBTN)
    Q_PROPERTY(Button *close MEMBER CloseBTN)

public:
    static constexpr int MaxSize = 1920; // longer side of the photo in pixels

    // No effect if one is already open. Callback isn't called if the user closes it without a photo.
    static void Load(std::function<void(const QImage &photo)> Callback);

private:
    static inline Ref<VYCamera> Instance;

    LiveCamera *m_camera = nullptr;
    PhotoEditor *photoEditor = nullptr;
    Button *CollectionBTN = nullptr;
    Button *CloseBTN = nullptr;
};
