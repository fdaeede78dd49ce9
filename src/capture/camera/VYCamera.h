#pragma once

#include "capture/camera/LiveCamera.h"
#include "capture/editor/PhotoEditor.h"

// A camera over the whole screen. The photo is as wide as the camera sees, and the user may draw on it.
class VYCamera : public Component {
    Q_OBJECT
    Q_PROPERTY(LiveCamera *camera MEMBER m_camera)
    Q_PROPERTY(PhotoEditor *editor MEMBER photoEditor)
    Q_PROPERTY(Button *collection MEMBER CollectionBTN)
    Q_PROPERTY(Button *close MEMBER CloseBTN)

public:
    static constexpr int MaxSize = 1920; // of the photo's longer side

    // Nothing happens while one is open. Closed without a photo it tells nothing.
    static void Load(std::function<void(const QImage &photo)> Callback);

private:
    static inline Ref<VYCamera> Instance;

    LiveCamera *m_camera = nullptr;
    PhotoEditor *photoEditor = nullptr;
    Button *CollectionBTN = nullptr;
    Button *CloseBTN = nullptr;
};
