#include "capture/CaptureTypes.h"

#include "capture/camera/VYCamera.h"
#include "capture/editor/PhotoEditor.h"
#include "capture/editor/ResizeWin.h"
#include "capture/photos/CanvasNote.h"
#include "capture/scan/PageQR.h"
#include "capture/scan/ScannerView.h"
#include "capture/scan/VYScanner.h"
#include "capture/viewers/ShowPanel.h"
#include "capture/viewers/ShowPanel2.h"
#include "shell/ShellTypes.h"
#include "shell/pages/RegionTable.h"
#include "ui/widgets/display/UIThumb.h"

#include <QQmlEngine>

void registerCaptureTypes()
{
    registerShellTypes();
    const auto module = "Caretaker";
    qmlRegisterType<CanvasNote>(module, 1, 0, "CanvasNote");
    qmlRegisterType<LiveCamera>(module, 1, 0, "LiveCamera");
    qmlRegisterType<PhotoEditor>(module, 1, 0, "PhotoEditor");
    qmlRegisterType<ResizeWin>(module, 1, 0, "ResizeWin");
    qmlRegisterType<VYCamera>(module, 1, 0, "VYCamera");
    qmlRegisterType<ShowPanel>(module, 1, 0, "ShowPanel");
    qmlRegisterType<ShowPanel2>(module, 1, 0, "ShowPanel2");
    qmlRegisterType<ScannerView>(module, 1, 0, "ScannerView");
    qmlRegisterType<VYScanner>(module, 1, 0, "VYScanner");
}

void enterCapture()
{
    RegionTable::Entries[RegionEnum_all::Scan] = {
        .Page = [](Node *tab) { tab->add<PageQR>(); }, .ClearFilter = [] {}, .Aim = [](int, int) {}};
    UIThumb::OnOpen.add(
        [](const QString &address) { ShowPanel::ShowFromCacheOrInternet(address, {.Refresh = true}); });
}
