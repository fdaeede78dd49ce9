#include "planned/capture/VYCamera.h"

#include "core/tools/Debug2.h"
#include "platform/tree/Templates.h"
#include "ui/widgets/pages/Sheet.h"

// Scales the photo down to MaxSize and keeps the aspect ratio.
static QImage limited(const QImage &seen)
{
    const QSize most(VYCamera::MaxSize, VYCamera::MaxSize);
    if (std::max(seen.width(), seen.height()) <= VYCamera::MaxSize)
        return seen;
    return seen.scaled(most, Qt::KeepAspectRatio, Qt::SmoothTransformation);
}

void VYCamera::Load(std::function<void(const QImage &photo)> Callback)
{
    if (Instance)
        return;
    Instance = Templates::load<VYCamera>("VYCamera/VYCamera");
    LiveCamera *camera = Instance->m_camera;
    PhotoEditor *editor = Instance->photoEditor;
    auto *sheet = Instance->node()->component<Sheet>();
    const auto keep = [=](const QImage &photo) {
        if (Callback)
            Callback(photo);
        sheet->fall();
    };
    camera->OnShot = [=](const QImage &seen) {
        editor->ShowPhoto(limited(seen), [=] { camera->Open(); }, keep);
    };
    Instance->CollectionBTN->onClick.add([] { Debug2::Log("Collection"); });
    Instance->CloseBTN->onClick.add([=] {
        Debug2::Log("Close");
        camera->Stop();
        sheet->fall();
    });
    sheet->rise(nullptr, [=] { camera->Open(); });
}
