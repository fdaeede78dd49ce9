/*
 * Runs one scan in a sheet. Load keeps a single instance and starts open as its task, which checks
 * the camera, connects the scanner and raises the sheet. A read code, a camera failure and the
 * cancel button all leave the same way: reading stops and the sheet falls.
 */
#include "capture/scan/VYScanner.h"

#include "capture/scan/ScannerView.h"
#include "platform/camera/Camera.h"
#include "platform/input/Button.h"
#include "ui/widgets/pages/Sheet.h"

void VYScanner::Load(Receiver OnComplete, CanvasGroup *PreCanvas, const QList<UIStatusBarItem *> &Buttons)
{
    if (Instance) {
        for (const UIStatusBarItem *button : Buttons)
            button->node()->destroy();
        return;
    }
    Instance = Templates::load<VYScanner>("_tessaroui/VYScanner");
    for (const UIStatusBarItem *button : Buttons)
        button->node()->setParentNode(Instance->ButtonGroupRT);
    Instance->start(Instance->open(std::move(OnComplete), PreCanvas));
}

// Runs as a task of the sheet, so that it ends if the scene changes while the user is asked for permission.
Task VYScanner::open(Receiver OnComplete, Ref<CanvasGroup> PreCanvas)
{
    if (!co_await Camera::access().ask() || Camera::devices().isEmpty()) {
        ScannerView::TellNoCamera();
        node()->destroy();
        co_return;
    }
    auto *sheet = node()->component<Sheet>();
    ScannerView *scanner = m_scanner;
    const auto leave = [=](std::function<void()> gone) {
        // This clears OnRead, which may be the function running now. ScannerView::read calls a
        // copy, so the captures stay alive.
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
        ScannerView::TellNoCamera();
        leave({});
    };
    CancelBTN->component<Button>()->onClick.add([=] { leave({}); });
    // Activating the scanner opens the camera, so its callbacks are set before.
    sheet->rise(PreCanvas.get(), [=] { scanner->node()->setActive(true); });
}
