#include "capture/camera/UIPhotoPickerPanel.h"

#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "platform/camera/Camera.h"
#include "platform/camera/PhotoLibrary.h"
#include "platform/graphics/PictureFile.h"
#include "platform/tree/Graphics.h"
#include "ui/search/Sheet.h"
#include "ui/viewerkit/UINotification.h"

#include <QBuffer>
#include <QGuiApplication>

static QString pleaseAllow(const QString &what)
{
    const QString app = QGuiApplication::applicationDisplayName();
    return QString(Translator::Translate(what + "\n") + Translator::Translate("[[設定]]/" + app))
        .replace("{0}", app);
}

void UIPhotoPickerPanel::Load(CanvasGroup *PreCanvas, Receiver OnComplete)
{
    if (Instance)
        return;
    Instance = UIBase::Load<UIPhotoPickerPanel>();
    Instance->OnComplete = std::move(OnComplete);
    Instance->node()->component<Sheet>()->rise(
        PreCanvas, [sheet = Instance.get()] { sheet->start(sheet->StartCamera()); });
}

UIPhotoPickerPanel::UIPhotoPickerPanel() = default;
UIPhotoPickerPanel::~UIPhotoPickerPanel() = default;

void UIPhotoPickerPanel::onCreate()
{
    CancelBTN->onClick.add([this] {
        Stop();
        node()->component<Sheet>()->fall();
    });
    ShotBTN->onClick.add([this] {
        Debug2::Log("Shooooooooot");
        const QImage seen = m_camera->picture();
        const int side = std::min(seen.width(), seen.height());
        deliver(seen.copy((seen.width() - side) / 2, (seen.height() - side) / 2, side, side));
    });
    CameraSwitchBTN->onClick.add([this] {
        Debug2::Log("切換相機");
        CamIndex = (CamIndex + 1) % std::max(int(Camera::devices().size()), 1);
        Play();
    });
    PhotoLibraryBTN->onClick.add([this] { start(OpenLibrary()); });
    show();
}

void UIPhotoPickerPanel::onDestroy()
{
    Stop();
    UIBase::onDestroy();
}

Task UIPhotoPickerPanel::StartCamera()
{
    co_await Camera::access().ask();
    Play();
}

void UIPhotoPickerPanel::Play()
{
    Stop();
    say({});
    if (!Camera::access().granted())
        return say(pleaseAllow("[[請允許「{0}」取用相機]]"));
    if (Camera::devices().isEmpty())
        return say(Translator::Translate("[[請連接上相機]]"));
    m_camera = std::make_unique<Camera>(CamIndex, QSize(REQUESTED_SIDE, REQUESTED_SIDE));
    m_camera->onPicture.add([this] {
        m_view->show(m_camera->picture());
        show();
    });
    m_camera->onFail.add([this] {
        say(Translator::Translate("[[請連接上相機]]"));
        show();
    });
}

void UIPhotoPickerPanel::Stop()
{
    m_camera.reset();
    m_view->show({});
    show();
}

void UIPhotoPickerPanel::show()
{
    const bool ready = m_camera && !m_camera->picture().isNull();
    ShotBTN->setInteractable(ready);
    CameraSwitchBTN->node()->setActive(ready && Camera::devices().size() > 1);
}

void UIPhotoPickerPanel::say(const QString &text) { Graphics::setText(InfoTXT, text); }

Task UIPhotoPickerPanel::OpenLibrary()
{
    Debug2::Log("開啟相簿");
    if (!PhotoLibrary::access().granted()) {
        UINotification::Show(pleaseAllow("[[請允許「{0}」取用相簿]]"));
        co_await PhotoLibrary::access().ask();
        co_return;
    }
    Stop();
    PhotoLibrary::open(Translator::Translate("[[請選擇圖片]]"), [sheet = Ref(this)](const QString &path) {
        if (!sheet)
            return;
        if (path.isEmpty())
            sheet->Play();
        else
            sheet->start(sheet->take(path));
    });
}

Task UIPhotoPickerPanel::take(QString path)
{
    const auto photo = std::make_shared<QImage>();
    co_await PictureFile::readBeside(path, photo, MAX_Size);
    if (!photo->isNull()) {
        deliver(*photo);
        co_return;
    }
    UINotification::Show(Translator::Translate("[[無法解析]]"));
    Play();
}

void UIPhotoPickerPanel::deliver(const QImage &photo)
{
    Stop();
    QBuffer JPEG;
    photo.save(&JPEG, "JPG", 75);
    node()->component<Sheet>()->fall([told = OnComplete, size = photo.size(), bytes = JPEG.data()] {
        if (told)
            told(size.width(), size.height(), bytes);
    });
}
