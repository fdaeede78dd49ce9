/*
 * Lists acceptance requests, newest first, and refreshes them after the user has visited the web
 * page of one. fill() clears the page, reads the requests and lets show() add the rows of each.
 * The button of a request receives a callback that runs `fetch` and then fill() again on the same
 * page, so this cycle can repeat. Managers see the company and can start an acceptance, while
 * others see the remark and a request to wait.
 */
#include "repair/process/Acceptances.h"

#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "shell/views/SubPage.h"
#include "storage/records/DB_Agent.h"
#include "storage/records/DB_Rsc_Validate.h"
#include "ui/helpers/ColorRainbow.h"
#include "ui/widgets/buttons/TessaroUIButton.h"

bool Acceptances::isOwn(const DB_Rsc_Validate &request)
{
    // `belong` contains either the id of a company or the account of a user.
    const J_User &user = OAuthController::User();
    // The id is converted because `belong` is a text: company 42 matches "42".
    return request.belong == QString::number(user.company_id) ||
           request.AUsername()->ausername == user.account;
}

static QString resultOf(const DB_Rsc_Validate &request)
{
    // Every result other than 1 and 2 counts as waiting. std::pair turns the literals into
    // pointers, which gives all three branches the same type despite their different lengths.
    const auto [text, color] = request.result == 1   ? std::pair("[[通過]]", "007E31")
                               : request.result == 2 ? std::pair("[[未通過]]", "c31414")
                                                     : std::pair("[[待驗收]]", "e08a11");
    // The number is inserted after translating, so the lookup uses one fixed key and each language
    // can place the number itself. A v_count of 2 gives "第2次驗收" in the source language.
    const QString number =
        Translator::Translate("[[第{0}次驗收]]").replace("{0}", QString::number(request.v_count));
    return number + QString(" ▶<color=#%1>%2</color>").arg(color, Translator::Translate(text));
}

static void show(SubPage &page, const DB_Rsc_Validate &request, bool isManager,
                 const WebPages::Closed &OnClosed)
{
    const auto time = [](const DateTime &date) { return date.toString(u"yyyy-MM-dd HH:mm"); };
    // The date alone decides whether a request counts as judged here, while resultOf() goes by
    // `result`.
    const bool isJudged = request.v_date.isSet();
    const QString judged = isJudged    ? time(request.v_date)
                           : isManager ? QString()
                                       : Translator::Translate("[[請等候驗收結果]]");
    SubPage::Rows rows;
    if (isManager && request.is_diy == 0)
        rows << SubPage::Value("[[廠商名稱]]", DB_Agent::NameOf(request.belong));
    rows << SubPage::Value("[[驗收結果]]", resultOf(request), true)
         << SubPage::Value("[[申請時間]]", time(request.c_date));
    if (!isManager)
        rows << SubPage::Value("[[備註說明]]", request.desc);
    rows << SubPage::Value("[[驗收時間]]", judged);
    // A judged request can be viewed by both sides. One without a date gets a button only for a
    // manager and only while its result is 0.
    if (isJudged || (isManager && request.result == 0))
        rows << TessaroUI::UIButton::Load(
            {.Text = Translator::Translate(isJudged ? "[[檢視驗收單]]" : "[[執行驗收]]"),
             .OnClick = [id = request.id, OnClosed] { WebPages::openAcceptance(id, OnClosed); },
             .Icon = std::pair(VYAB::Icon(isJudged ? "New_fa_clipboard-solid" : "New_fa_play"),
                               ColorRainbow::Color(ColorToolEnum::PrimaryColor))});
    page.space();
    page.rule();
    page.rows(rows);
    page.rule();
}

static void fill(SubPage page, const std::function<Acceptances::Requests()> &Read, bool isManager,
                 const WebPages::Fetch &fetch)
{
    const Ref shown(page.page());
    shown->Clear();
    const auto follow = [=](bool isPending) {
        // The inner closure holds copies of all it needs, because the parameters of fill() are
        // gone by then. `shown` is tested since the page may have been closed during the download.
        fetch(isPending, [=] {
            if (shown)
                fill(SubPage(shown.get()), Read, isManager, fetch);
        });
    };
    Acceptances::Requests requests = Read();
    // The sort is stable, so requests with the same time keep the order in which Read() returned
    // them.
    std::ranges::stable_sort(requests, std::greater(), [](const auto &request) { return request->c_date; });
    for (const auto &request : std::as_const(requests))
        show(page, *request, isManager, follow);
    page.space();
}

void Acceptances::open(const std::function<Requests()> &Read, OverviewState Overview,
                       const WebPages::Fetch &fetch)
{
    // Only the state Overview counts as manager; UserView and Thirdparty get the view of the
    // company.
    fill(SubPage("[[施工驗收]]"), Read, Overview == OverviewState::Overview, fetch);
}
