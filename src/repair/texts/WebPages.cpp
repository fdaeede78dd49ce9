#include "repair/texts/WebPages.h"

#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "shell/pages/OpenForms.h"
#include "storage/records/DB_Rsc_Post.h"
#include "ui/notifications/UINotification.h"

namespace {

// The open web page, as a form like those of the app.
struct TypedText : OpenForm {
    bool isFilled() const override { return OAuthController::HasText; }
};

// People who write while they use the camera only return to the page later, so that message stays.
void tellFailure(const QString &why)
{
    const QString text = Translator::Translate(why);
    if (why != OAuthController::unrestorable)
        UINotification::Show(text);
    else if (!UINotification::IsOnCard(text)) // several pages can lose their texts at once
        UINotification::Keep(text);
}

} // namespace

void WebPages::OpenURL(QString url, const Closed &OnClosed)
{
    if (url.startsWith("//"))
        url.prepend("https:");
    const QUrl address(url);
    if (address.scheme() != "http" && address.scheme() != "https")
        return Debug2::LogWarning("A link of a report is no address of the web");
    Debug2::LogWarning("->url:" + url);
    static const TypedText text; // from now on, the window's close button also asks about it
    const auto askToLeave = [] {
        OpenForms::leave(text, OAuthController::ClosePage, OAuthController::StayOnPage);
    };
    OAuthController::OpenURL(url, true,
                             {.OnClosed = OnClosed, .OnFailed = tellFailure, .OnUnsent = askToLeave});
}

static void open(const QString &page, int id, const WebPages::Closed &OnClosed)
{
    WebPages::OpenURL(MainSetting::Remote_Server() + MainSetting::Remote_Yii_rsc + page +
                          "&id=" + QString::number(id),
                      OnClosed);
}

void WebPages::openReport(const inter_DB_Rsc_Post &report, inter_DB_Rsc_Post::OverviewState Overview,
                          const Closed &OnClosed)
{
    open(Overview == inter_DB_Rsc_Post::OverviewState::Overview ? "rsc%2Fview" : "rsc%2Fview-task",
         report.Rsc_Post->id, OnClosed);
}

void WebPages::openAcceptance(int id, const Closed &OnClosed) { open("validate%2Fview", id, OnClosed); }
