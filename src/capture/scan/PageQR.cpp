/*
 * Runs the scan region, from the camera's permission to the record of a scanned label. INIT(),
 * Reopen() and the return to the app go through AskPermission(), while a newly connected camera
 * leads straight to OpenCam(). That shows either the scanner or a page saying that there is no
 * camera, tracked by m_scanner and m_noCamera. Each text that the scanner reads goes to ProcQR(),
 * which checks the label and the user's regions before open() looks up the record.
 */
#include "capture/scan/PageQR.h"

#include "capture/labels/QRData.h"
#include "capture/scan/ScannerView.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "platform/camera/Camera.h"
#include "platform/device/Device.h"
#include "platform/tree/Templates.h"
#include "shell/pages/OpenForms.h"
#include "shell/pages/RegionTable.h"
#include "storage/queries/db_inter.h"
#include "ui/notifications/UINotification.h"
#include "ui/widgets/pages/TessaroUIPage.h"

using TessaroUI::Utility::QRData;

static void tell(const QString &text) { UINotification::Show(Translator::Translate(text)); }

// The user may return from the device's settings after permitting the camera.
void PageQR::onCreate()
{
    listen(Device::onPause(), [this](bool paused) {
        if (!paused && OnRegion == RegionEnum_all::Scan)
            start(AskPermission(false));
    });
    listen(Camera::onDevicesChanged(), [this] {
        if (m_noCamera && !Camera::devices().isEmpty())
            OpenCam();
    });
}

void PageQR::INIT()
{
    Debug2::LogWarning("初始化PageQR");
    const UIViewGroup &views = Regions.at(RegionEnum_all::Scan);
    views.StatusGroup->AddTitle(Translator::Translate("[[" + NameOf(RegionEnum_all::Scan) + "]]"));
    views.StatusGroup->SetVisible_MenuBTN(false);
    start(AskPermission(false));
}

void PageQR::Reopen() { start(AskPermission(true)); }

Task PageQR::AskPermission(bool again)
{
    // Allows one request at a time, for example if the app resumes while the question is still
    // shown. The order matters: with a scanner present, m_asking must not be set, because nothing
    // would reset it after this return.
    if (m_scanner || std::exchange(m_asking, true))
        co_return;
    const bool granted = co_await Camera::access().ask();
    m_asking = false;
    // After Reopen(), a refusal still leads to OpenCam(), which then tells the user that there is
    // no camera. In the other cases a refusal changes nothing on the page.
    if (again || granted)
        OpenCam();
}

void PageQR::OpenCam()
{
    // If the user has left the region meanwhile, Reopen() calls this again.
    if (m_scanner || OnRegion != RegionEnum_all::Scan)
        return;
    if (!Camera::access().granted() || Camera::devices().isEmpty())
        return showNoCamera();
    if (m_noCamera)
        m_noCamera->destroyNow();
    auto *view = Templates::load<ScannerView>("_PageQR");
    m_scanner = view->node();
    view->OnRead = ProcQR;
    // Once the scanner is gone, m_scanner no longer blocks OpenCam(), so a camera connected later
    // can start a new one.
    view->OnFail = [this] {
        m_scanner->destroy();
        showNoCamera();
    };
    Regions.at(RegionEnum_all::Scan).PageGroup->AddChild(view->node());
}

// The text stays until a camera is connected.
void PageQR::showNoCamera()
{
    // Told on each attempt, whereas the page below is added only once.
    ScannerView::TellNoCamera();
    if (m_noCamera)
        return;
    auto *page = TessaroUI::UIPage::Load();
    m_noCamera = page->node();
    Regions.at(RegionEnum_all::Scan).PageGroup->AddChild(page);
    ShowNoData(m_noCamera.get(), ScannerView::NoCamera);
}

// The regions with such records.
static QList<RegionEnum_all> regionsOf(QRData::SYS kind)
{
    switch (kind) {
    case QRData::RSC_E:
        return {RegionEnum_all::資產設備};
    case QRData::AST_P:
        return {RegionEnum_all::財產};
    case QRData::AST_C:
        return {RegionEnum_all::耗材};
    // A location concerns both regions, and the right to one of them is enough.
    case QRData::AST_L:
        return {RegionEnum_all::財產, RegionEnum_all::耗材};
    case QRData::NA:
        break;
    }
    return {};
}

// Opens the record of a label; false if it doesn't exist.
static bool open(const QRData &label)
{
    const auto jump = [&](RegionEnum_all region) { RegionTable::JumpTo(region, 0, label.ID); };
    switch (label.sys) {
    case QRData::RSC_E:
        if (db_inter::Find_Facilities_ByID(label.ID).isEmpty())
            return false;
        jump(RegionEnum_all::資產設備);
        return true;
    case QRData::AST_P:
        if (!db_inter::Find_Asset_ByID(label.ID))
            return false;
        jump(RegionEnum_all::財產);
        return true;
    case QRData::AST_C:
        if (!db_inter::Find_Consumable_ByID(label.ID))
            return false;
        jump(RegionEnum_all::耗材);
        return true;
    case QRData::AST_L:
        if (!db_inter::Find_Location_ByID(QString::number(label.ID)))
            return false;
        // Copies the label, since this may run after open() has returned. The result true
        // therefore means that the location exists, not that it has been chosen.
        OpenForms::leave([=] {
            if (RegionTable::ChooseLocation(label.ID))
                tell("[[成功！已將指定儲位設定篩選，請開始使用下方資產耗材功能]]");
        });
        return true;
    case QRData::NA:
        break;
    }
    return false;
}

void PageQR::ProcQR(const QString &text)
{
    const QRData label = TessaroUI::Utility::ProcQR(text);
    // Also rejects NA, for which regionsOf() is empty and first() below would have no element.
    if (!TessaroUI::Utility::CheckQRSysCorrect(label))
        return;
    const QList<RegionEnum_all> regions = regionsOf(label.sys);
    // For "12,7,L" the user needs 財產 or 耗材; without both, the message names the first, 財產.
    if (std::ranges::none_of(regions, RegionTable::IsOffered))
        UINotification::Show(TessaroUI::Utility::NoRightTo("[[" + NameOf(regions.first()) + "]]"));
    else if (!open(label))
        tell("[[找不到該編號的設備，請試著同步資料庫]]");
}
