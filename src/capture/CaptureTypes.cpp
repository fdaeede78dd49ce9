/*
 * Hooks the capture components into the shell: templates learn their types, the region Scan gets
 * its page, and an opened thumbnail is shown in ShowPanel.
 */
#include "capture/CaptureTypes.h"

#include "capture/camera/LiveCamera.h"
#include "capture/editor/PhotoEditor.h"
#include "capture/editor/PhotoTools.h"
#include "capture/scan/PageQR.h"
#include "capture/scan/ScannerView.h"
#include "capture/viewers/ShowPanel.h"
#include "platform/tree/Templates.h"
#include "shell/ShellTypes.h"
#include "shell/pages/RegionTable.h"
#include "ui/widgets/display/UIThumb.h"

void registerCaptureTypes()
{
    registerShellTypes();
    Templates::know<LiveCamera, PhotoEditor, PhotoTools, ScannerView>();
}

void enterCapture()
{
    // This page has nothing to filter or aim at, so both callbacks are empty functions that can
    // still be called.
    RegionTable::Entries[RegionEnum_all::Scan] = {
        .Page = [](Node *tab) { tab->add<PageQR>(); }, .ClearFilter = [] {}, .Aim = [](int, int) {}};
    UIThumb::OnOpen.add(
        [](const QString &address) { ShowPanel::ShowFromCacheOrInternet(address, {.Refresh = true}); });
}
