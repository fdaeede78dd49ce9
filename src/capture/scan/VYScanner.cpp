#include "capture/scan/VYScanner.h"

#include "capture/scan/ScannerView.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "core/tools/TaskHost.h"
#include "platform/camera/Camera.h"
#include "platform/input/Button.h"
#include "ui/search/Sheet.h"
#include "ui/viewerkit/UINotification.h"

static void tellNoCamera()
{
    Debug2::LogWarning("Camera not found!");
    UINotification::Show(Translator::Translate("[[找不到相機]]"));
}

void VYScanner::Load(Receiver OnComplete, CanvasGroup *PreCanvas, const QList<UIStatusBarItem *> &Buttons)
{
    QList<Ref<Node>> buttons;
    for (const UIStatusBarItem *button : Buttons)
        buttons << button->node();
    if (!Instance && !std::exchange(s_opening, true))
        return TaskHost::DoAndWait(open(std::move(OnComplete), PreCanvas, buttons));
    for (const auto &button : buttons)
        button->destroy();
}

Task VYScanner::open(Receiver OnComplete, Ref<CanvasGroup> PreCanvas, QList<Ref<Node>> Buttons)
{
    const bool hasPage = bool(PreCanvas);
    co_await Camera::access().ask();
    s_opening = false;
    if (hasPage && !PreCanvas)
        co_return; // the scene changed while the user was asked
    if (!Camera::access().granted() || Camera::devices().isEmpty()) {
        tellNoCamera();
        for (const auto &button : Buttons) {
            if (button)
                button->destroy();
        }
        co_return;
    }
    Instance = Templates::load<VYScanner>("_tessaroui/VYScanner");
    for (const auto &button : Buttons) {
        if (button)
            button->setParentNode(Instance->ButtonGroupRT);
    }
    auto *sheet = Instance->node()->component<Sheet>();
    ScannerView *scanner = Instance->m_scanner;
    const auto leave = [=](std::function<void()> gone) {
        scanner->StopReading();
        sheet->fall(std::move(gone));
    };
    scanner->OnRead = [=](const QString &text) {
        leave([=] {
            if (OnComplete)
                OnComplete("qr_code", text);
        });
    };
    scanner->OnFail = [=] {
        tellNoCamera();
        leave({});
    };
    Instance->CancelBTN->component<Button>()->onClick.add([=] { leave({}); });
    sheet->rise(PreCanvas.get(), [=] { scanner->node()->setActive(true); });
}
