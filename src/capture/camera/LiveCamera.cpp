/*
 * Runs one camera at a time and shows either its picture or a message that says why there is none.
 * Open() asks for permission and then calls Play(), which stops what was running and starts the
 * camera at CamIndex. Its events update the view, the message and the buttons. Stop() brings
 * everything back to the empty state.
 */
#include "capture/camera/LiveCamera.h"

#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "platform/camera/Camera.h"
#include "platform/device/Device.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Tweens.h"

#include <QGuiApplication>

LiveCamera::LiveCamera() = default;
LiveCamera::~LiveCamera() = default;

QString LiveCamera::pleaseAllow(const QString &what)
{
    const QString app = QGuiApplication::applicationDisplayName();
    // The name goes in after translating, since the texts are looked up with {0} still in them.
    return QString(Translator::Translate(what + "\n") + Translator::Translate("[[設定]]/" + app))
        .replace("{0}", app);
}

void LiveCamera::onCreate()
{
    ShotBTN->onClick.add([this] {
        Debug2::Log("Shooooooooot");
        // Taken before Stop(), which destroys the camera that supplies it.
        const QImage seen = m_camera ? m_camera->picture() : QImage();
        if (seen.isNull())
            return; // no picture yet after a pause
        Stop();
        OnShot(seen);
    });
    CameraSwitchBTN->onClick.add([this] {
        Debug2::Log("切換相機");
        Node *icon = CameraSwitchBTN->node()->children().first();
        icon->setAngle(0);
        Tweens::turn(icon, 180, {.seconds = 0.5, .ease = QEasingCurve::OutBack});
        // Wraps around: with two cameras, 1 is followed by 0. The minimum of 1 avoids a division
        // by zero when no camera is connected.
        CamIndex = (CamIndex + 1) % std::max(int(Camera::devices().size()), 1);
        Play();
    });
    // The user may return from the device's settings after permitting the camera.
    listen(Device::onPause(), [this](bool paused) {
        // A message on display means that an attempt found no permission or no camera. After a
        // plain Stop() the text is empty, so coming back doesn't start the camera again.
        if (!paused && !m_camera && !Graphics::text(InfoTXT).isEmpty())
            Open();
    });
    show();
}

void LiveCamera::onDestroy() { Stop(); }

void LiveCamera::Open() { m_opening = start(AskPermission()); }

Task LiveCamera::AskPermission()
{
    co_await Camera::access().ask();
    Play();
}

void LiveCamera::Play()
{
    Stop();
    const auto say = [this](const QString &text) { Graphics::setText(InfoTXT, text); };
    if (!Camera::access().granted())
        return say(pleaseAllow("[[請允許「{0}」取用相機]]"));
    const auto none = [=] { say(Translator::Translate("[[請連接上相機]]")); };
    if (Camera::devices().isEmpty())
        return none();
    m_camera = std::make_unique<Camera>(CamIndex, QSize(m_side, m_side));
    m_camera->onPicture.add([this] { m_view->show(m_camera->picture()); });
    m_camera->onReady.add([=, this] {
        say({});
        show();
    });
    m_camera->onFail.add([this, none] {
        none();
        show();
    });
}

void LiveCamera::Stop()
{
    m_opening.stop(); // otherwise the camera could open after the user has left
    m_camera.reset();
    m_view->show({});
    Graphics::setText(InfoTXT, {});
    show();
}

// The camera counts as ready only once it has a picture, so both buttons wait for that, and
// switching also needs a second camera.
void LiveCamera::show()
{
    const bool ready = m_camera && !m_camera->picture().isNull();
    ShotBTN->setInteractable(ready);
    CameraSwitchBTN->node()->setActive(ready && Camera::devices().size() > 1);
}
