/*
 * Joins parts of the app through events: a signal raised in one part gets a handler here that
 * opens a panel, a notification or a dialog of another. A question from a web page arrives as a
 * shared PageDialog, which the handlers keep alive until it is answered. The user's choice goes to
 * its answer(), and its onAnswered event removes what was opened for it.
 */
#include "app/Wiring.h"

#include "capture/CaptureTypes.h"
#include "capture/camera/PhotoPicker.h"
#include "core/settings/SettingFile.h"
#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "core/tools/TaskHost.h"
#include "facilities/FacilitiesRoom.h"
#include "maintenance/MaintenanceRoom.h"
#include "platform/device/Device.h"
#include "platform/device/System.h"
#include "platform/input/TextFocus.h"
#include "platform/rect/Canvas.h"
#include "platform/time/Clock.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"
#include "platform/web/PageDialog.h"
#include "repair/RepairRoom.h"
#include "shell/forms/ChoiceRow.h"
#include "shell/home/HomeControllerRsc.h"
#include "shell/home/Notices.h"
#include "shell/messages/PushController.h"
#include "shell/messages/UIBell.h"
#include "shell/pages/OpenForms.h"
#include "stock/StockRoom.h"
#include "storage/SignInListener.h"
#include "storage/database/DatabaseTrouble.h"
#include "storage/outbox/WorkMessages.h"
#include "storage/sync/LoadingSignals.h"
#include "ui/helpers/StoredPictures.h"
#include "ui/notifications/UINotification.h"
#include "ui/pickers/UIPicker.h"
#include "ui/widgets/MemoryPressure.h"
#include "ui/widgets/TessaroUIDialog.h"
#include "ui/widgets/UILoadingPanel.h"
#include "ui/widgets/display/UIUserInfo.h"
#include "ui/widgets/fields/FieldRow.h"
#include "viewer/ViewerRoom.h"

#include <QFontMetrics>
#include <QGuiApplication>
#include <QTimer>

namespace {

// Saves settings at most a second after they were changed. Each change is followed by a frame.
void saveSettings()
{
    constexpr int interval = 1000;
    auto *timer = new QTimer(QCoreApplication::instance());
    timer->setSingleShot(true);
    timer->callOnTimeout(SettingFile::SaveChanges);
    // A running timer isn't started again. Otherwise an animation, with a new frame every few
    // milliseconds, would put off saving for as long as it lasts. A change 300 ms after the
    // timer's start is saved 700 ms later.
    Clock::frameEnded().add([timer] {
        if (!timer->isActive())
            timer->start(interval);
    });
}

void closeApp()
{
    SettingFile::SaveChanges();     // now, because at the end of a session the user may not answer
    // This has to come before OpenForms::leave(), so that the forms are complete when they are
    // left. The app exits only through the first function passed there; closing the window doesn't
    // end it by itself.
    TextFocus::follow(nullptr, {}); // the form gets the word that is being composed
    OAuthController::FindText(
        [] { OpenForms::leave([] { QCoreApplication::exit(); }, OAuthController::StayOnPage); });
}

void connectDevice()
{
    // The host is also the context of the last timer below, so Qt drops that call if the host is
    // destroyed earlier.
    MB *host = TaskHost::Instance();
    Device::onPause().add([host](bool paused) { host->_Pause.raise(paused); });
    Device::onQuit().add([host] { host->_Quit.raise(); });
    Device::onLowMemory().add(Tovrin::Utility::OnLowMemory);
    Device::onNoProgram().add(
        [] { UINotification::Show(Translator::Translate("[[找不到可以開啟的應用程式]]")); });
    Stage::onClose().add(closeApp);
    saveSettings();
    // Connecting to D-Bus would delay the first frame.
    QTimer::singleShot(1000, QCoreApplication::instance(), System::listen);
    // Searching through all downloaded pictures would slow down the start.
    QTimer::singleShot(10'000, host, [host] { host->start(StoredPictures::clean()); });
}

void connectLoadingPanel()
{
    LoadingSignals::shown.add(UILoadingPanel::SetTextInfo);
    LoadingSignals::leavable.add(UILoadingPanel::AddListenerClosed);
    // One signal carries both values, but the panel takes them separately.
    LoadingSignals::progress.add([](const QString &text, float Percent01) {
        UILoadingPanel::SetTextInfo(text);
        UILoadingPanel::SetPercent01(Percent01);
    });
    LoadingSignals::closed.add([] { UILoadingPanel::KillSelf(); });
    LoadingSignals::failed.add(UINotification::Show);
}

// Shows it above the web page, and closes it with the request of the page. Null if another picker is open.
template<class Picker> void showAbove(const Ref<Picker> &picker, const std::shared_ptr<PageDialog> &asked)
{
    constexpr int aboveWebPages = 600;
    // No picker is there to answer, so the page is told at once that nothing was chosen.
    if (!picker)
        return asked->answer(false);
    picker->node()->template component<Canvas>()->setSortingOrder(aboveWebPages);
    // The answer can come from the picker or from the page. The picker may be gone by then, hence
    // the check before it is cancelled.
    asked->onAnswered.add([picker] {
        if (picker)
            picker->Cancel();
    });
}

void showList(const std::shared_ptr<PageDialog> &asked)
{
    const PageDialog::Content &list = asked->content;
    // The page gets the index of the entry; the text that the picker passes along is ignored.
    const auto answer = [asked](bool changed, const QString &, int index) { asked->answer(changed, index); };
    // Only a list with more than ChoiceRow::Many entries gets the keyword search.
    const bool hasKeyword = list.entries.size() > ChoiceRow::Many;
    showAbove(Ref(UIPicker::Open(list.entries, list.selected, answer, hasKeyword)), asked);
}

void showFiles(const std::shared_ptr<PageDialog> &asked)
{
    const PhotoPicker::Offer offer{.OnlyPhotos = asked->content.onlyPhotos,
                                   .Several = asked->content.severalFiles};
    // An empty list of paths counts as cancelled.
    const auto answer = [asked](const QStringList &paths) { asked->answer(!paths.isEmpty(), paths); };
    showAbove(Ref(PhotoPicker::Load(offer, answer)), asked);
}

void showPageDialog(const std::shared_ptr<PageDialog> &asked)
{
    using TessaroUI::UIDialog;
    const PageDialog::Content &content = asked->content;
    // Lists and files have pickers of their own. The remaining kinds share the dialog below.
    if (content.kind == PageDialog::List)
        return showList(asked);
    if (content.kind == PageDialog::Files)
        return showFiles(asked);
    // The dialog needs its accept function when it is created, but the input field is put into it
    // afterwards. Both therefore share this reference, which is empty at first and filled at the
    // end of the input branch. For kinds without a field it stays empty, and accepting sends an
    // empty text.
    const auto field = std::make_shared<Ref<InputField>>();
    const auto accept = [=] { asked->answer(true, *field ? (*field)->text() : QString()); };
    const auto reject = [=] { asked->answer(false); };
    // Mind the order of the callbacks: askToDelete() takes accept before reject, and Load() takes
    // reject before accept.
    const Ref<UIDialog> dialog =
        content.kind == PageDialog::Leaving
            ? UIDialog::askToDelete(Translator::Translate("[[放棄已填寫的內容？]]"),
                                    Translator::Translate("[[離開後將無法復原。]]"), accept, reject)
            : UIDialog::Load(content.title, content.text, reject, accept,
                             content.kind == PageDialog::Message);
    // The field is placed in the scrolled content of the finished dialog.
    if (content.kind == PageDialog::Input) {
        const FieldRow row(dialog->node()->componentBelow<ScrollView>()->content());
        row.addField("Line");
        row.setInput(content.input);
        *field = row.input();
    }
    asked->onAnswered.add([dialog] {
        if (dialog)
            dialog->node()->destroy();
    });
}

} // namespace

// All pages need the font and Qt's modules for templates, and both take long to load.
static void loadInParallel()
{
    Templates::prepare("Multiresolution/Simulator"); // in another thread
    // The width isn't used. Measuring a character makes Qt load the font here while the other
    // thread works, so the application's font must have been set before.
    QFontMetrics(QGuiApplication::font()).horizontalAdvance("字");
}

void Wiring::connect()
{
    // The types are registered first and loadInParallel() runs last, so the thread that prepares
    // templates doesn't start before the components are known.
    registerCaptureTypes();
    enterCapture();
    enterRepair();
    enterMaintenance();
    enterFacilities();
    enterStock();
    enterViewer();
    connectDevice();
    PageDialog::onOpen().add(showPageDialog);
    listenToSignIn();
    HomeControllerRsc::ListenToSignIn();
    // The sign-in code asks through this function whether a form has input, and so doesn't depend
    // on the forms itself.
    OAuthController::hasInput = OpenForms::isAnyFilled;
    connectLoadingPanel();
    WorkMessages::arrived.add(UINotification::Keep);
    Notices::Listen();
    DatabaseTrouble::occurred.add(UINotification::Show);
    PushController::Listen();
    UIUserInfo::BellMade.add([](Node *bell) { bell->add<UIBell>(); });
    loadInParallel();
}
