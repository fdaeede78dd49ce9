// The functions of Process for the manager of the community.
#include "repair/process/Process.h"

#include "core/texts/Translator.h"
#include "repair/process/Acceptances.h"
#include "repair/process/Journals.h"
#include "repair/process/Offers.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Validate.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "storage/records/DB_Rsc_Works.h"
#include "storage/sync/LoadingSignals.h"
#include "ui/helpers/ColorRainbow.h"
#include "ui/notifications/UINotification.h"
#include "ui/widgets/TessaroUIDialog.h"
#include "ui/widgets/buttons/TessaroUIButton.h"
#include "ui/widgets/buttons/UIButtonCheck.h"
#include "ui/widgets/display/UILabel.h"

using TessaroUI::UIButton;
using TessaroUI::UIDialog;
using Progress = DB_Rsc_Post::f_progressEnum;

// Returns the icon and its colour as the pair that the labels and buttons of this tab take.
static std::pair<Sprite, QColor> icon(const QString &name)
{
    return {VYAB::Icon(name), ColorRainbow::Color(ColorToolEnum::PrimaryColor)};
}

// Both arguments are translation keys in double brackets. The second line is grey through a colour
// tag, so a row that shows the result has to set SupportRichTextL.
static QString quiet(const QString &title, const QString &more)
{
    return Translator::Translate(title) + "\n<color=#9D9D9D>" + Translator::Translate(more) + "</color>";
}

// Builds the tab in two passes. The controls appear at once, and the lists follow in `finish` when
// the request for quotations and documents has ended. A new report has no lists. Offline, the
// lists follow immediately and use the online data that the report already holds.
void Process::buildOverview(bool isOnline, const Then &OnBuilt)
{
    SubPage page(m_page.get());
    page.space();
    const bool isNew = m.R->Rsc_Post->f_statusE() == Status::新件;
    // The request may outlast this build. If the tab was rebuilt meanwhile, m_builds has moved on,
    // say from 3 to 4, and the older `finish` adds nothing; otherwise the lists would appear
    // twice. Capturing `self` keeps the Process alive until then.
    const auto finish = [self = shared_from_this(), number = m_builds, isNew, isOnline, OnBuilt] {
        if (self->m_page && !isNew && number == self->m_builds) {
            if (isOnline) // if offline, an error message has already been shown
                self->tellMissing();
            self->addLists();
        }
        // This runs even if the build was replaced or the page has gone, because the caller may
        // have another view to refill.
        if (OnBuilt)
            OnBuilt();
    };
    if (isNew) {
        addNew(page);
        addPlatform(page);
        return finish();
    }
    addControls(page);
    // The callback for the result is empty because addLists and tellMissing read it from
    // m.R->onlineData.
    if (isOnline)
        LoadingSignals::during(m.R->GetOnlineData([](const auto &) {}), "[[正在取得詢價&簽呈資料]]", finish);
    else
        finish();
}

void Process::addNew(SubPage &page)
{
    page.rule();
    const DB_Rsc_Post &post = *m.R->Rsc_Post;
    const auto type = post.f_typeE();
    using Type = DB_Rsc_Post::f_typeEnum;
    if (type == Type::設備商發佈私領域 || type == Type::設備商發佈公領域) {
        const QString note = Translator::Translate(
            "[[此修繕是由 <b>{0}</b> 提報，默認為修繕負責單位。]]\n"
            "[[若要另行指派廠商，請在「修繕工作確認」後，於「施工廠商」列表中移除該廠商後另外選擇其他廠商。]"
            "]");
        // The name is inserted after the translation, because the text with {0} is part of the
        // key.
        page.value({}, QString(note).replace("{0}", post.p_name), true);
    }
    page.add(UIButton::Load({.Text = Translator::Translate("[[修繕工作確認]]"),
                             .OnClick = [self = shared_from_this()] { self->startProcessing(); },
                             .Icon = icon("New_fa_play")}));
    page.rule();
}

// The status is checked after the user has confirmed, not when the dialog opens. If someone else
// has started the report in between, the user is told so and nothing is saved.
void Process::startProcessing()
{
    UIDialog::Load(Translator::Translate("[[開始處理]]"), Translator::Translate("[[修繕工作]]"), {},
                   [self = shared_from_this()] {
                       self->m.R->Reload(); // others may have changed the report meanwhile
                       const DB_Rsc_Post &now = *self->m.R->Rsc_Post;
                       // The message is composed before showOvertaken reloads the report, while
                       // `now` still refers to the record that was checked.
                       if (now.f_statusE() != Status::新件)
                           return self->showOvertaken(now.Overtaken(&now, *DB_TableBase_rsc::I()));
                       // Captures by reference, so it has to run before save returns.
                       const auto change = [&] {
                           DB_Rsc_Post post = *self->m.R->Rsc_Post; // a copy, as others may have deleted it
                           post.Set_f_statusE(Status::執行);
                           db_inter::SaveStep(post);
                       };
                       self->save("[[開始同步]]", change, {&recordType<DB_Rsc_Post>()});
                   });
}

void Process::addControls(SubPage &page)
{
    const DB_Rsc_Post &post = *m.R->Rsc_Post;
    page.add(UILabel::Load({.Text = Translator::Translate("[[流程控制]]"), .Icon = icon("New_fa_random")}));
    page.rule();
    // A closed report offers neither an inquiry nor closing, but buildOverview still adds the
    // lists below this row.
    if (post.f_statusE() == Status::結案) {
        page.add(UITextTextIcon::Load({.Left = quiet("[[修繕結案x]]", "[[修繕工作已完成]]"),
                                       .Right = {.Text = Translator::Translate("[[已結案]]")},
                                       .SupportRichTextL = true}));
        return;
    }
    // The check mirrors INQUIRY(). A tap doesn't write the record here; it leads to a dialog and
    // from there to the web platform.
    page.add(UIButtonCheck::Load(
        {.Text = quiet("[[進行詢價]]", "[[需要進行廠商詢價]]"),
         .IsOn = post.INQUIRY(),
         .OnClick = [self = shared_from_this()](auto *check) { self->askForInquiry(check->IsOn()); }}));
    page.rule();
    page.add(UIButton::Load({.Text = quiet("[[修繕結案]]", "[[進入結案流程，結案後將被資料封存]]"),
                             .Alignment = TextAnchor::MiddleLeft,
                             .OnClick = [self = shared_from_this()] { self->askToClose(); },
                             .Icon = icon(post.SIGN() ? "New_Check" : "New_email")}));
}

// Returns the key untranslated, so that it can be appended to another text and translated with it
// in one call.
static QString opensThePage() { return "\n<color=#ff3b3b>[[此步驟會開啟網頁]]</color>"; }

// `isOn` is treated as the state before the tap: if on, the user only learns that it can't be
// turned off; if off, they are asked whether to go to the platform.
void Process::askForInquiry(bool isOn)
{
    const QString content = "[[在詢價系統新增一筆詢價項目，此功能啟用後無法被關閉。]]";
    if (isOn) {
        UIDialog::Load(Translator::Translate("[[無法被關閉]]"), Translator::Translate(content), {}, {}, true);
        return;
    }
    UIDialog::Load(Translator::Translate("[[啟用詢價]]"), Translator::Translate(content + opensThePage()), {},
                   [self = shared_from_this()] { self->openPlatform(); });
}

// Nothing is saved here. The user closes the report on the web page, and the fetch that
// openPlatform hands over brings the new state back.
void Process::askToClose()
{
    UIDialog::Load(Translator::Translate("[[結案x]]"),
                   Translator::Translate("[[進入結案流程？]]" + opensThePage()), {},
                   [self = shared_from_this()] { self->openPlatform(); });
}

// Returns the number of vendors in each state, with a line for each state.
static QString summary(const db_inter::List<DB_Rsc_Vendor_Mapping> &vendors)
{
    // The order of this list is the order of the lines. A vendor with a progress that isn't
    // listed, such as 未結案, isn't counted.
    static const QList<std::pair<Progress, QString>> colors{{Progress::新案件, "e08a11"},
                                                            {Progress::處理中, "337ab7"},
                                                            {Progress::申請驗收, "b90909"},
                                                            {Progress::驗收未通過, "b90909"},
                                                            {Progress::驗收通過, "3c763d"}};
    QStringList lines;
    for (const auto &[state, color] : colors) {
        const auto count = std::ranges::count_if(
            vendors, [state = int(state)](const auto &vendor) { return vendor->progress == state; });
        // States without vendors get no line. With two vendors in 處理中 and one in 驗收通過, the result
        // is two lines, a blue one ending in 2 and a green one ending in 1.
        if (count > 0)
            lines.append(QString("<color=#%1>%2%3</color>")
                             .arg(color, Translator::Translate("[[" + codeName(state) + "]][[:]]"))
                             .arg(count));
    }
    return "\n\t" + lines.join("\n\t");
}

// Missing quotations matter only if the report has an inquiry, whereas documents are expected for
// each report that gets here.
void Process::tellMissing() const
{
    const auto &online = m.R->onlineData;
    const bool inquiryFailed = m.R->Rsc_Post->INQUIRY() && !online.inquirySuccess;
    if (inquiryFailed || !online.signSuccess) {
        // If the documents arrived, only the quotations can have failed. If both failed, one
        // message covers them. Without an inquiry, a failed request for documents gives the last
        // text.
        const QString failed = online.signSuccess ? " [[詢價取得失敗]]"
                               : inquiryFailed    ? "[[詢價&簽呈取得失敗]]"
                                                  : " [[簽呈取得失敗]]";
        UINotification::Show(Translator::Translate(failed));
    }
}

// Appends to the page below the controls without clearing it, so it may run only once for each
// build.
void Process::addLists()
{
    const DB_Rsc_Post &post = *m.R->Rsc_Post;
    SubPage page(m_page.get());
    if (post.INQUIRY()) {
        page.gap();
        page.add(Offers::inquiryRow(m.R, fetch()));
    }
    page.gap();
    page.add(Offers::signRow(m.R, fetch()));
    if (!post.DIY()) {
        page.gap();
        const auto vendors = m.R->Vendor_Mappings();
        const QString label = Translator::Translate("[[施工廠商]]");
        // Without vendors the summary would add just an empty line, so the label stands alone.
        addList(page, vendors.isEmpty() ? label : label + summary(vendors), "New_fa_user-cog-solid",
                vendors.size(), NoData::Of<DB_Rsc_Vendor_Mapping>(), [R = m.R] { Offers::openVendors(*R); });
    }
    page.gap();
    // The report object is shared with the views opened from here, so its side is set again before
    // the journals are counted. The tap passes the same side on.
    m.R->Set_Overview(m.Overview);
    addList(page, Translator::Translate("[[施工時間 & 工作日誌]]"), "New_fa_wrench-solid",
            m.R->Rsc_Journal().size(), NoData::Of<DB_Rsc_Works>(),
            [R = m.R, side = m.Overview] { Journals::open(R, side); });
    page.gap();
    addList(page, Translator::Translate("[[施工驗收]]"), "New_fa_clipboard-check-solid",
            m.R->Rsc_Validate().size(), NoData::Of<DB_Rsc_Validate>(), [self = shared_from_this()] {
                // Passes a function instead of the list, so that the requests can be read again
                // from the report after a download.
                Acceptances::open([R = self->m.R] { return R->Rsc_Validate(); }, self->m.Overview,
                                  self->fetch());
            });
    page.rule();
    addPlatform(page);
}
