/*
 * Gets a photo from the live camera or the device's library, lets the user draw on it and hands it
 * over as JPEG. Both sources meet in ShowPhotoEdit(), and saving there leads to Deliver(), which
 * encodes the photo and lowers the sheet. The camera is stopped before the library opens. It is
 * opened again if no file is chosen, the file can't be read or the editor is cancelled.
 */
#include "capture/camera/UIPhotoPickerPanel.h"

#include "capture/camera/PhotoPicker.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "platform/camera/PhotoLibrary.h"
#include "platform/graphics/PictureFile.h"
#include "platform/time/Beside.h"
#include "ui/helpers/WelmarUtility.h"
#include "ui/notifications/UINotification.h"
#include "ui/widgets/pages/Sheet.h"

void UIPhotoPickerPanel::Load(CanvasGroup *PreCanvas, Receiver OnComplete)
{
    if (Instance)
        return;
    Instance = UIBase::Load<UIPhotoPickerPanel>();
    Instance->OnComplete = std::move(OnComplete);
    Instance->node()->component<Sheet>()->rise(PreCanvas, [camera = Instance->m_camera] { camera->Open(); });
}

void UIPhotoPickerPanel::onCreate()
{
    m_camera->OnShot = [this](const QImage &seen) {
        // Cuts the middle square out of what the camera saw: 1920 x 1080 gives a side of 1080 from
        // x = 420. Photos from the library keep their proportions.
        const int side = std::min(seen.width(), seen.height());
        ShowPhotoEdit(seen.copy((seen.width() - side) / 2, (seen.height() - side) / 2, side, side));
    };
    CancelBTN->onClick.add([this] {
        m_camera->Stop();
        node()->component<Sheet>()->fall();
    });
    PhotoLibraryBTN->onClick.add([this] { start(OpenLibrary()); });
}

Task UIPhotoPickerPanel::OpenLibrary()
{
    Debug2::Log("開啟相簿");
    // Without permission this only asks for it. The user has to press the button again afterwards.
    if (!PhotoLibrary::access().granted()) {
        UINotification::Show(LiveCamera::pleaseAllow("[[請允許「{0}」取用相簿]]"));
        co_await PhotoLibrary::access().ask();
        co_return;
    }
    m_camera->Stop();
    m_taking.stop(); // otherwise, a photo that takes long to read would replace the next one
    // The picker's answer can come when the sheet is gone, hence the Ref. An empty path means that
    // nothing was selected.
    PhotoPicker::Open([sheet = Ref(this)](const QString &path) {
        if (!sheet)
            return;
        if (path.isEmpty())
            sheet->m_camera->Open();
        else
            sheet->m_taking = sheet->start(sheet->Take(path));
    });
}

// The path is passed by value because the coroutine still needs it after the caller has returned.
// The same goes for the photo in Deliver().
Task UIPhotoPickerPanel::Take(QString path)
{
    const QImage photo = co_await PictureFile::readBeside(path, MAX_Size);
    if (!photo.isNull()) {
        ShowPhotoEdit(photo);
        co_return;
    }
    UINotification::Show(Translator::Translate("[[無法解析]]"));
    m_camera->Open();
}

void UIPhotoPickerPanel::ShowPhotoEdit(const QImage &photo)
{
    m_editor->ShowPhoto(
        photo, [this] { m_camera->Open(); }, [this](const QImage &drawn) { start(Deliver(drawn)); });
}

Task UIPhotoPickerPanel::Deliver(QImage photo)
{
    const auto encode = [=] { return Welmar::Utility::ToJPG(photo); };
    const QByteArray JPEG = co_await beside(encode);
    // The callback has its own copies of the receiver, size and data, so it doesn't depend on the
    // panel while the sheet falls.
    node()->component<Sheet>()->fall([told = OnComplete, size = photo.size(), JPEG] {
        if (told)
            told(size.width(), size.height(), JPEG);
    });
}

QList<QRgb> UIPhotoPickerPanel::RotateTexture90(const QList<QRgb> &pixels, int w, int h, bool clockwise)
{
    // The result is h wide and w high, and `pixels` must contain w * h values. For w = 3, h = 2
    // and pixels 0 1 2 3 4 5 it is 2 5 1 4 0 3 clockwise and 3 0 4 1 5 2 otherwise. These
    // directions apply to pictures whose first row is the bottom one.
    QList<QRgb> turned(pixels.size());
    for (int row = 0; row < h; ++row) {
        for (int column = 0; column < w; ++column) {
            const qsizetype from = row * w + column;
            turned[h - 1 - row + column * h] = pixels[clockwise ? pixels.size() - 1 - from : from];
        }
    }
    return turned;
}

QList<QRgb> &UIPhotoPickerPanel::RotateTexture180(QList<QRgb> &pixels)
{
    // Reversing the whole list swaps rows and columns at once, so the width isn't needed.
    std::ranges::reverse(pixels);
    return pixels;
}
