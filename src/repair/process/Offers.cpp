/*
 * Shows the quotations and the documents to approve of a report, each as a row with a number and a
 * view behind it, and also lists its vendors. Quotations and documents share one path, and a
 * constant Kind supplies their texts, their success flag and the function that draws the entries.
 * A tap on a row opens a view filled from R->onlineData; the view's spinner requests that data
 * again and then updates both the row and the view. When the web page of an entry closes, the
 * caller's `fetch` downloads the changes and the view is filled once more. The vendors come from
 * the report's records and need no request.
 */
#include "repair/process/Offers.h"

#include "core/texts/Translator.h"
#include "shell/pages/PageBase.h"
#include "shell/views/SubPage.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "storage/sync/LoadingSignals.h"
#include "ui/notifications/UINotification.h"
#include "ui/widgets/TessaroUIDialog.h"

#include <QLocale>

namespace {

using Report = Offers::Report;

// What differs between the row and view for quotations and those for documents to approve.
struct Kind {
    // The texts are translation keys and are translated where they are shown.
    QString title;
    QString icon;
    QString more; // second line of the row's title; may be empty
    QString loading;
    QString failed;
    QString advice;
    // Points to the flag in OnlineData that tells whether this part of the request succeeded. The
    // flag is read anew at each use, so a later download counts.
    bool inter_DB_Rsc_Post::OnlineData::*success;
    std::function<qsizetype(const inter_DB_Rsc_Post::OnlineData &)> count;
    void (*fill)(SubPage &page, const inter_DB_Rsc_Post::OnlineData &data, const WebPages::Closed &OnClosed);
};

// Draws a block for each quotation, depending on its status: "2" has a price and a web page, "0"
// is still waiting for the vendor's price and can't be tapped.
void addPrices(SubPage &page, const inter_DB_Rsc_Post::OnlineData &data, const WebPages::Closed &OnClosed)
{
    for (const auto &offer : data.inquiryData) {
        page.space();
        page.rule();
        if (offer.status == "2") {
            // The English locale groups the digits, so a price of 12000 appears as $12,000. The
            // URL is copied, because a new download may replace `data` before the tap.
            page.add(UITextTextIcon::Load(
                {.Left = offer.name,
                 .Right = {.Text = '$' + QLocale(QLocale::English).toString(offer.price)},
                 .Icon0 = VYAB::Icon("New_fa_file-alt-regular"),
                 .OnClick = [=, url = offer.url](auto) { WebPages::OpenURL(url, OnClosed); }}));
            page.line();
            page.add(UITextText::Load({.Left = Translator::Translate("[[報價時間]]"),
                                       .Right = offer.e_date,
                                       .Icon = VYAB::Icon("New_fa_check-circle-solid")}));
        } else if (offer.status == "0") {
            page.add(UITextTextIcon::Load(
                {.Left = offer.name, .Right = {.Text = Translator::Translate("[[尚未報價]]")}}));
            page.line();
            page.add(UITextText::Load(
                {.Left = Translator::Translate("[[通知中]]"), .Icon = VYAB::Icon("New_fa_bell-solid")}));
        }
        page.rule();
    }
}

void addDocuments(SubPage &page, const inter_DB_Rsc_Post::OnlineData &data, const WebPages::Closed &OnClosed)
{
    for (const auto &document : data.signData) {
        page.space();
        page.rule();
        // The number is inserted after the translation. With sign_ver 2, the text 第2次 follows
        // directly after the document number.
        const QString version =
            Translator::Translate("[[第{0}次]]").replace("{0}", QString::number(document.sign_ver));
        page.rows({UITextTextIcon::Load(
                       {.Left = document.subject,
                        .Icon0 = VYAB::Icon("New_fa_globe-africa-solid"),
                        .OnClick = [=, url = document.url](auto) { WebPages::OpenURL(url, OnClosed); }}),
                   SubPage::Value("[[進度]]", document.status_text),
                   SubPage::Value("[[單號]]", document.docno + version),
                   SubPage::Value("[[送簽]]", document.send_date),
                   SubPage::Value("[[結案]]", document.close_date)});
        page.rule();
    }
}

const Kind prices{"[[詢價]]",
                  "New_fa_comments-solid",
                  {},
                  "[[正在取得詢價資料]]",
                  "[[詢價取得失敗]]",
                  "[[請刷新摘要]]",
                  &inter_DB_Rsc_Post::OnlineData::inquirySuccess,
                  [](const auto &data) { return data.inquiryData.size(); },
                  addPrices};
const Kind documents{"[[簽呈]]",
                     "New_fa_user-edit-solid",
                     "[[自動取得簽呈系統資訊]]",
                     "[[正在取得簽呈資料]]",
                     "[[簽呈取得失敗]]",
                     "[[請刷新訊息]]",
                     &inter_DB_Rsc_Post::OnlineData::signSuccess,
                     [](const auto &data) { return data.signData.size(); },
                     addDocuments};

// A successful request without entries gives 0, which differs from the text for a failed request.
QString valueOf(const Kind &kind, const Report &R)
{
    return R->onlineData.*kind.success ? QString::number(kind.count(R->onlineData))
                                       : Translator::Translate(kind.failed);
}

// Clears the view and draws it from the current online data, so it can be called repeatedly on the
// same page.
void fill(SubPage page, const Kind &kind, const Report &R, const WebPages::Fetch &fetch)
{
    const Ref shown(page.page());
    shown->Clear();
    // Runs after a web page was closed. The user may have left the view before the download ends,
    // hence the check of `shown`. `kind` may be captured by reference because both Kinds are
    // constants that live as long as the program.
    kind.fill(page, R->onlineData, [=, &kind](bool isPending) {
        fetch(isPending, [=, &kind] {
            if (shown)
                fill(SubPage(shown.get()), kind, R, fetch);
        });
    });
    // Without entries the loop above draws nothing, so the notice takes its place.
    if (kind.count(R->onlineData) == 0)
        PageBase::ShowNoData(shown->node());
}

// Shows the data at hand first, so the view isn't empty while the spinner waits for the server.
void open(const Kind &kind, const Report &R, Ref<UITextTextIcon> row, const WebPages::Fetch &fetch)
{
    SubPage opened(kind.title);
    fill(opened, kind, R, fetch);
    opened.page()->INITSpinner([=, &kind, page = Ref(opened.page())] {
        const auto fetched = [=, &kind](const inter_DB_Rsc_Post::OnlineData &data) {
            // The row and the view are checked separately: the tab may have been rebuilt, which
            // replaces the row, or the user may have closed the view. The row is updated even if
            // the request failed and then shows the failure.
            if (row)
                row->SetRight(valueOf(kind, R));
            if (page)
                page->StopSpinner();
            // After a failure the view keeps its earlier entries.
            if (!(data.*kind.success))
                UINotification::Show(Translator::Translate(kind.failed));
            else if (page)
                fill(SubPage(page.get()), kind, R, fetch);
        };
        LoadingSignals::during(R->GetOnlineData(fetched), kind.loading, {});
    });
}

UITextTextIcon *rowOf(const Kind &kind, const Report &R, const WebPages::Fetch &fetch)
{
    // Decides at the tap, not when the row is built, whether there is data to open. After a failed
    // request the user gets advice instead of an empty view.
    const auto tap = [=, &kind](UITextTextIcon *row) {
        if (R->onlineData.*kind.success)
            open(kind, R, row, fetch);
        else
            TessaroUI::UIDialog::Load(Translator::Translate(kind.failed), Translator::Translate(kind.advice),
                                      {}, {}, true);
    };
    // An empty `more` must stay empty, otherwise the row would get a blank second line. Quotations
    // have one line, documents two.
    const QString more =
        kind.more.isEmpty() ? kind.more : "\n<color=#9D9D9D>" + Translator::Translate(kind.more) + "</color>";
    return UITextTextIcon::Load({.Left = Translator::Translate(kind.title) + more,
                                 .Right = {.Text = valueOf(kind, R)},
                                 .OnClick = tap,
                                 .Icon = VYAB::Icon(kind.icon),
                                 .SupportRichTextL = true});
}

} // namespace

UITextTextIcon *Offers::inquiryRow(const Report &R, const WebPages::Fetch &fetch)
{
    return rowOf(prices, R, fetch);
}
UITextTextIcon *Offers::signRow(const Report &R, const WebPages::Fetch &fetch)
{
    return rowOf(documents, R, fetch);
}

// Reads the vendors once while it builds the view and keeps no reference to the report.
void Offers::openVendors(const inter_DB_Rsc_Post &R)
{
    struct State {
        const char *text;
        const char *icon;
        QColor color;
        // The default copies `color`, so `color` has to be declared first. 處理中 is the one state
        // that sets its own icon colour.
        QColor iconColor = color;
    };
    using Progress = DB_Rsc_Post::f_progressEnum;
    static const QMap<int, State> states{
        {int(Progress::新案件), {"[[等待回覆]]", "New_fa_coffee-solid", "#e08a11"}},
        {int(Progress::處理中), {"[[處理中]]", "New_fa_cog-solid", "#337ab7", "#017ab7"}},
        {int(Progress::申請驗收), {"[[申請驗收]]", "New_fa_clipboard-solid", "#b90909"}},
        {int(Progress::驗收未通過), {"[[驗收未通過]]", "New_fa_clipboard-solid", "#b90909"}},
        {int(Progress::驗收通過), {"[[驗收通過]]", "New_fa_check-circle-solid", "#3c763d"}},
        {int(Progress::未結案), {"[[未結案]]", "New_fa_clipboard-solid", "#e08a11"}}};
    SubPage page("[[施工廠商]]");
    page.space();
    for (const auto &vendor : R.Vendor_Mappings()) {
        page.rule();
        // For a progress that isn't in the map, value() returns a State with null pointers, hence
        // the check of the icon below.
        const State state = states.value(vendor->progress);
        page.add(UITextTextIcon::Load(
            {.Left = vendor->comm_Vendor_Name(),
             .Right = {.Text = QString("<color=%1>%2</color>")
                                   .arg(state.color.name(), Translator::Translate(state.text))},
             .Icon0 = state.icon ? VYAB::Icon(state.icon) : Sprite(),
             .Icon0Color = state.iconColor}));
    }
    page.rule();
}
