/*
 * Offers the download of the 3D data, waits for it and reports its result. DownloadBIM awaits
 * ask(), which finds out the size and lets the user decide, and then download(). Meanwhile Follow
 * receives the states of the download and shows them in the panel, or as a notification once the
 * panel is closed. The static `audience` connects these two, and ClearBIM resets it.
 */
#include "viewer/offer/ModelOffer.h"

#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "core/tools/TaskHost.h"
#include "platform/net/HttpClient.h"
#include "platform/time/Clock.h"
#include "shell/home/HomeController.h"
#include "shell/home/SizeText.h"
#include "ui/notifications/UINotification.h"
#include "ui/widgets/TessaroUIDialog.h"
#include "ui/widgets/UILoadingPanel.h"
#include "viewer/store/ModelDBProcessor_V2.h"
#include "viewer/store/TaskGroup.h"

using TessaroUI::UIDialog;

using State = DB_TableBase::InfoState;

static constexpr float moment = 0.5; // seconds until the panel closes
static const QString done = "[[下載完成!]](BIM)";
// Panel while download() waits, Elsewhere after the panel was closed or the task stopped, and
// Nobody otherwise, when Follow shows nothing. There is one value for the whole process, so it can
// describe one download at a time.
static enum { Nobody, Panel, Elsewhere } audience = Nobody; // where the progress of the download is shown

QString ModelOffer::Text(Answer answer)
{
    return answer == NoConnection
               ? OAuthController::FailureText("[[下載3D圖資需要網路連線，請連線後再試一次]]")
               : "[[尚無3D圖資]]";
}

TaskOf<ModelOffer::Answer> ModelOffer::ask(bool full)
{
    constexpr float details = 12; // size of a download with details, relative to one without
    UILoadingPanel::SetTextInfo(Translator::Translate("[[確認圖資大小中]]..."));
    // Stays empty if no size arrives, which counts as no connection; a size of 0 means that there
    // is no model.
    const auto told = std::make_shared<std::optional<float>>();
    const auto take = [told](std::optional<float> MB) { *told = MB; };
    co_await HttpClient::attend(TaskHost::Instance()->start(ModelDBProcessor_V2::GetAllSizeBIM(take)));
    const std::optional<float> size = *told;
    if (!size || *size == 0) {
        const Answer missing = size ? NoModel : NoConnection;
        UILoadingPanel::KillSelf();
        UINotification::Show(Translator::Translate(Text(missing)));
        co_return missing;
    }
    const auto answer = std::make_shared<Answer>(); // the dialog may exist longer than this task
    const auto answered = std::make_shared<bool>();
    // The answer is stored before the flag, and the flag before the wake-up, because the waiting
    // task reads the answer as soon as it sees the flag.
    const auto decide = [=](Answer given) {
        *answer = given;
        *answered = true;
        Clock::wake();
    };
    const QString question =
        Translator::Translate("[[為使用3D圖資庫，現在將把3D圖資索引及材質下載至您的裝置 (約 {0}) "
                              "，這可能會花費一些時間，建議您連線至 WIFI 後開始下載]]");
    // A size of 50 is announced as 600 for a full download.
    const double MB = double(*size * (full ? details : 1));
    UIDialog::Load(
        Translator::Translate("[[資料下載]]"), QString(question).replace("{0}", sizeText(MB)),
        [=] { decide(Declined); }, [=] { decide(Accepted); });
    co_await ended(answered);
    // After a yes the panel stays open, since download() continues in it.
    if (*answer == Declined)
        UILoadingPanel::KillSelf(moment);
    co_return *answer;
}

// Opens connections before the download needs them, also after its line was silent for a while.
static Task attend(TaskHandle download)
{
    // One attend may end before the download does, so it is repeated as long as the download runs.
    while (download.running())
        co_await HttpClient::attend(download);
}

TaskOf<bool> ModelOffer::download(bool full, std::function<void()> OnClosed)
{
    UILoadingPanel::SetTextInfo(Translator::Translate("[[開始下載圖資]]..."));
    const struct AtPanel {
        AtPanel() { audience = Panel; }
        ~AtPanel() // runs even if this task is stopped
        {
            if (audience == Panel)
                audience = Elsewhere;
        }
    } atPanel;
    // Shared, as the callbacks may outlive this coroutine.
    const auto over = std::make_shared<bool>();
    const auto end = [over] {
        *over = true;
        Clock::wake();
    };
    // Closing the panel only ends the waiting here. Follow then reports the result by a
    // notification.
    UILoadingPanel::AddListenerClosed([=] {
        audience = Elsewhere;
        end();
    });
    TaskHost::DoAndWait(ModelDBProcessor_V2::SyncBIM(end, full));
    TaskGroup attending; // ends with this task
    attending.start(attend(ModelDBProcessor_V2::Download()));
    co_await ended(over);
    // Compared with Elsewhere and not with Panel, because Follow may have already set Nobody on
    // success.
    const bool stays = audience != Elsewhere;
    if (stays)
        UILoadingPanel::ShowProgress(State::Success, {}, 1, done, OnClosed);
    co_return stays;
}

void ModelOffer::Follow(State state, const QString &text, float percent)
{
    // Success is left to download(), which shows it together with OnClosed.
    if (audience == Panel && state != State::Success)
        UILoadingPanel::ShowProgress(state, text, percent, {}, {});
    // Mere progress leaves the audience as it is.
    if (state == State::Info)
        return;
    if (audience == Elsewhere) {
        const QString failure = "[[下載圖資]]: " + text;
        UINotification::Show(Translator::Translate(state == State::Error ? failure : done));
    }
    // After a notification nobody is left to tell, so the result appears once. An error in the
    // panel keeps Panel, so later states are still shown there.
    if (state == State::Success || audience == Elsewhere)
        audience = Nobody;
}

Task ModelOffer::DownloadBIM()
{
    const Answer answer = co_await ask(true);
    if (answer != Accepted)
        co_return;
    const std::function<void()> renew = [] { HomeController::Renew(); };
    co_await download(true, renew);
}

void ModelOffer::ClearBIM()
{
    const auto clear = [] {
        // Set before the clearing, so that Follow shows nothing about the cancelled download.
        audience = Nobody; // clearing also cancels a download
        const bool isClear = ModelDBProcessor_V2::ClearBIM();
        Debug2::Log(isClear ? "BIM_DB Clear success" : "Fail to Clear BIM_DB, Reason : ");
        if (isClear)
            HomeController::Renew();
        UINotification::Show(
            Translator::Translate(isClear ? "[[圖資已清空]]" : "[[圖資無法清空，請稍後再試]]"));
    };
    // As in ask(), the third argument is for a refusal, which does nothing here, and the fourth
    // for the consent.
    UIDialog::Load(Translator::Translate("[[資料清除]]"), Translator::Translate("[[是否確認清除圖資?]]"), {},
                   clear);
}
