#include "shell/home/HomeController.h"

#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "core/tools/TaskHost.h"
#include "platform/device/Device.h"
#include "platform/input/Pointer.h"
#include "platform/net/HttpClient.h"
#include "platform/tree/Scenes.h"
#include "shell/home/LongBreak.h"
#include "shell/home/Notices.h"
#include "shell/home/SizeText.h"
#include "shell/home/UIMenu.h"
#include "shell/pages/OpenForms.h"
#include "shell/pages/PageBase.h"
#include "shell/pages/RegionTable.h"
#include "shell/start/WelcomeController.h"
#include "storage/queries/db_inter.h"
#include "storage/records/PhotoFiles.h"
#include "storage/sync/OtherPlaces.h"
#include "storage/sync/SyncSession.h"
#include "ui/helpers/StoredPictures.h"
#include "ui/notifications/UINotification.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/widgets/TessaroUIDialog.h"
#include "ui/widgets/UILoadingPanel.h"

using TessaroUI::UIToolbarItemLabel;

void HomeController::onCreate()
{
    if (WelcomeController::Ran(this))
        Instance = this;
    listen(Device::onPause(), [](bool) { endBreak(); });
}

void HomeController::onStart()
{
    Pointer::setMultiTouch(false);
    UIMenu *menu = UIMenu::Instance.get();
    menu->INIT();
    menu->OnSync = [this] {
        Notices::Repeat();
        SYNC();
    };
    menu->OnLogout = logout;
    menu->OnLeave = Clear;
    menu->OnCommunity = [this](int community) { SwitchCommunity(community); };
    RegionTable::SelectTab = [this](RegionEnum_all region) {
        if (UIToolbarItemLabel *tab = Region.value(NameOf(region))) // null if the user has no right to it
            tab->SetIsOn(true);
    };
    UILoadingPanel::OnSynchronised = [] { Renew(); };
    LongBreak::startLists();
    addTabs();
    OfferFirstSync();
    start(afterFirstPicture());
    start(watchBreaks());
}

// What the user can do without for a moment must not delay the first picture, which may need several frames.
Task HomeController::afterFirstPicture()
{
    co_await seconds(0.1);
    onShown();
}

void HomeController::onShown() { Notices::Show(); }

void HomeController::onDestroy() { db_inter::CleanCategoryCache(); }

void HomeController::Clear()
{
    LongBreak::forgetLists();
    RegionTable::ClearFilters(PageBase::RegionEnum_rsc);
    RegionTable::ClearFilters(PageBase::RegionEnum_ast);
}

void HomeController::addTabs()
{
    constexpr int most = 5;
    constexpr float smallPhone = 7; // inches
    const QList<RegionEnum_all> shown = RegionTable::Tabs = regions();
    // The last region may not be available in this module or for this user.
    if (!shown.contains(PageBase::OnRegion))
        PageBase::OnRegion = shown.first();
    const RegionEnum_all chosen = PageBase::OnRegion;
    const bool small = shown.size() > most && IOSDevices::DiagonalInch() < smallPhone;
    for (const RegionEnum_all region : shown) {
        UIToolbarItemLabel::Arguments arguments = tab(region);
        arguments.IsOn = region == chosen;
        auto *item = m_toolbox->AddChild(UIToolbarItemLabel::Load(arguments));
        item->SetSmall(small);
        item->node()->setObjectName(QString::number(Region.size()));
        Region.insert(NameOf(region), item);
    }
}

UIToolbarItemLabel::Arguments HomeController::tab(RegionEnum_all region)
{
    const QString name = NameOf(region);
    return {.Text = Translator::Translate("[[" + name + "]]"),
            .Sprite = VYAB::Icon("New_" + name),
            .OnSelected = [region](Node *tab) { RegionTable::Open(region, tab); },
            .OnClickAgain =
                [](Node *tab) {
                    if (auto *page = tab->component<PageBase>())
                        page->Reopen();
                }};
}

void HomeController::logout()
{
    StoredPictures::signOut();
    PhotoFiles::clean({MainSetting::TempPath()}); // not in the background, as the next user may take photos
    OAuthController::Logout();
    Scenes::load("Login");
}

void HomeController::endBreak()
{
    if (!LongBreak::end())
        return;
    RegionTable::StartAnew();
    // The end of a task under the loading panel rebuilds the pages.
    if (UILoadingPanel::ShownAbove() == 0 && !OpenForms::isAnyFilledIn(PageBase::OnRegion))
        Renew();
}

// For devices that are never paused.
Task HomeController::watchBreaks()
{
    for (;;) {
        co_await seconds(60);
        endBreak();
    }
}

void HomeController::Renew(std::optional<RegionEnum_all> Show)
{
    const RegionEnum_all done = PageBase::OnRegion, shown = Show.value_or(done);
    const auto stays = [=](RegionEnum_all region) {
        return region != done && OpenForms::isAnyFilledIn(region);
    };
    // The user may have lost the right to a region whose form is still open.
    if (std::ranges::none_of(RegionTable::Tabs, stays)) {
        PageBase::OnRegion = shown;
        return OAuthController::LoadSceneAuto();
    }
    for (const RegionEnum_all region : RegionTable::Tabs) {
        if (!stays(region))
            RegionTable::Forget(region);
    }
    Scenes::closeOverlays();
    if (UIMenu::Instance->IsVisible())
        UIMenu::Instance->OnClick_CloseBTN();
    RegionTable::SelectTab(shown);
}

namespace {

// The loading panel during a synchronisation, which continues in the background after the user has left.
struct SyncPanel {
    using State = DB_TableBase::InfoState;

    bool isOpen = true;
    QString place = {}; // the place that is synchronised: see OtherPlaces::Progress
    bool hasFailed = false;

    void show(const QString &at, State state, const QString &text, float percent)
    {
        place = at;
        if (!isOpen)
            return;
        hasFailed |= state == State::Error;
        if (state != State::Success || text.isEmpty())
            return UILoadingPanel::DB_TableBase_OnSyncProgress(state, place + text, percent);
        // It must not claim that everything was sent. The panel closes too soon to read the reason.
        UILoadingPanel::ShowProgress(state, {}, percent, text, [] { HomeController::Renew(); });
        if (!hasFailed && !UINotification::IsOnCard(text))
            UINotification::Show(text);
    }

    void leaveWithoutResponse()
    {
        show(place, State::Error, OtherPlaces::withoutResponse(place), 0);
        show(place, State::Success, {}, 1);
        isOpen = false;
    }
};

} // namespace

static Task attend(TaskHandle run, std::shared_ptr<SyncPanel> panel)
{
    const bool isHeard = co_await HttpClient::attend(run);
    if (!isHeard)
        panel->leaveWithoutResponse();
}

void HomeController::SYNC()
{
    Database::PreventSyncLoop = true; // also while another synchronisation must end first
    UILoadingPanel::SetTextInfo(Translator::Translate("[[開始同步]]..."));
    const auto panel = std::make_shared<SyncPanel>();
    UILoadingPanel::AddListenerClosed([panel] {
        panel->isOpen = false;
        Renew();
    });
    const auto show = [panel](const QString &place, auto state, const QString &text, float percent) {
        panel->show(place, state, text, percent);
    };
    // Both tasks continue if this scene is closed.
    const TaskHandle run = TaskHost::Instance()->start(OtherPlaces::synchronise(database(), show));
    TaskHost::Instance()->start(attend(run, panel));
}

void HomeController::SwitchCommunity(int community)
{
    const int before = OAuthController::COMID();
    OAuthController::SetCOMID(community);
    if (guarded("Opening a community", [this] { database()->WasSynchronised(); })) {
        Clear();
        // During a first synchronisation this scene stays open, but its forms belong to the previous
        // community.
        for (const RegionEnum_all region : RegionTable::Tabs) {
            if (region != PageBase::OnRegion)
                RegionTable::Forget(region);
        }
        if (OfferFirstSync())
            return;
    } else {
        OAuthController::SetCOMID(before);
        UINotification::Show(Translator::Translate("[[無法開啟這個社區的資料，社區沒有切換]]"));
    }
    OAuthController::LoadSceneAuto();
}

bool HomeController::OfferFirstSync()
{
    if (Database::PreventSyncLoop || database()->WasSynchronised())
        return false;
    UILoadingPanel::SetTextInfo(Translator::Translate("[[登入成功，等待伺服器統計索引中...]]"));
    start(askSize());
    return true;
}

Task HomeController::askSize()
{
    const auto size = std::make_shared<float>(-1);
    const auto offered = database();
    TaskHandle asking = start(offered->GetAllSize([size](float MB) { *size = MB; }));
    co_await HttpClient::attend(asking);
    asking.stop();           // the result isn't needed any more
    if (offered->isClosed()) // another community is current and has an offer of its own
        OAuthController::LoadSceneAuto();
    else
        TotalSizeGetted(*size);
}

void HomeController::TotalSizeGetted(float MB)
{
    if (MB == 0)
        return declineSync(); // the community has no records yet
    if (MB < 0) {
        const QString reason = HttpClient::isSilent() ? OAuthController::SilenceText(SyncSession::readFailed)
                                                      : OAuthController::FailureText(SyncSession::readFailed);
        const QString failed = Translator::Translate(reason);
        UILoadingPanel::SetTextInfo(failed);
        UINotification::Show(failed);
        return declineSync();
    }
    const QString question =
        Translator::Translate("[[登入成功，為方便您離線使用，現在將把修繕資料庫同步至您的裝置 (約 {0}) "
                              "，這可能會花費一些時間，建議您連線至 WIFI 後開始下載]]");
    TessaroUI::UIDialog::Load(Translator::Translate("[[資料下載]]"),
                              QString(question).replace("{0}", sizeText(double(MB))), declineSync,
                              [this] { SYNC(); });
}

void HomeController::declineSync()
{
    Database::PreventSyncLoop = true;
    UILoadingPanel::KillSelf(0.5, OAuthController::LoadSceneAuto);
}
