/*
 * Opens a report as a page with a head and four tabs for content, messages, process and equipment.
 * open() makes the head first and then hands TabbedView a function per tab that fills it, and
 * another that names the tab's header button. The closures share the report by shared pointer. The
 * process tab also sets a shared flag, which the closing function reads to decide whether the home
 * page must synchronise.
 */
#include "repair/report/ReportView.h"

#include "capture/viewers/UIPhotoViewer.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "repair/board/MessageBoard.h"
#include "repair/collector/Collector.h"
#include "repair/equipment/EquipmentTab.h"
#include "repair/process/Process.h"
#include "repair/texts/ReportTexts.h"
#include "shell/forms/Confirm.h"
#include "shell/pages/HeaderButton.h"
#include "shell/views/SubPage.h"
#include "shell/views/TabbedView.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_User_Mail.h"
#include "ui/helpers/ColorRainbow.h"
#include "ui/widgets/TessaroUIDialog.h"
#include "ui/widgets/bars/UISwitchItem.h"
#include "ui/widgets/display/TessaroUIText.h"

using TessaroUI::UIPage;
using Report = std::shared_ptr<inter_DB_Rsc_Post>;

// A key is used twice: a fill function adds the button under it, and the Button function of the
// same tab in open() returns it. The two must agree for the tab to find its button.
static const QString deleteButton = "修繕內容_刪除", replyButton = "修繕內容_新留言",
                     addButton = "修繕內容_新增設備";

static UIInfo *headOf(inter_DB_Rsc_Post &R, const QString &status)
{
    // With one of these states, the head shows the progress of the vendor, otherwise the state of the report.
    static const QStringList steps{"新案件", "處理中", "申請驗收", "驗收通過"};
    const DB_Rsc_Post &post = *R.Rsc_Post;
    const Rsc_Post_Extra &extras = R.Extras();
    const bool isStep = steps.contains(status);
    // With "處理中" from the list, the head shows that text under the label for progress. An empty
    // status, the default, is no step, so the text comes from f_status and the label is the one
    // for the state.
    const QString state = isStep ? status : ReportTexts::status(post.f_status);
    // A number that the enum doesn't know gives an empty text. The parentheses around the gender
    // are added in any case.
    const QString gender =
        codeKey<Rsc_Post_Extra::p_genderEnum>(QString::number(extras.p_gender)).value_or(QString());
    return UIInfo::Load({.TextL1 = post.p_from,
                         .TextL2 = post.p_name + " (" + Translator::Translate(gender) + ')',
                         .TextL3 = Translator::Translate("[[電子郵件]]"),
                         .TextL4 = ReportTexts::orNone(extras.p_email),
                         .TextR1 = Translator::Translate(isStep ? "[[進度]]" : "[[處理狀態]]"),
                         .TextR2 = {.Text = Translator::Translate("[[" + state + "]]")},
                         .TextR3 = Translator::Translate("[[提報時間]]"),
                         .TextR4 = post.c_date.toString(u"yyyy-MM-dd HH:mm")});
}

// Reads the state at the time of the call, so a tab asks again whenever its function runs.
static bool isNew(const Report &R) { return R->Rsc_Post->f_statusE() == DB_Rsc_Post::f_statusEnum::新件; }

static void askToDelete(const Report &R)
{
    // Handed to the dialog and run later, after askToDelete() has returned. It therefore holds its
    // own copy of the shared pointer, and so does the Save function inside.
    const auto drop = [R] {
        Confirm::Run({.Database = DB_TableBase_rsc::I(),
                      .Save = [R] { R->Delete(); },
                      .Tables = {&recordType<DB_Rsc_Post>()}});
    };
    TessaroUI::UIDialog::askToDelete(
        Translator::Translate("[[刪除提報文件]]?"),
        Translator::Translate("[[這筆提報內容將會遭到刪除，]]\n[[你也將會無法再找到這筆提報文件。]]"), drop);
}

static void fillContent(UIPage *Page, const Report &R, bool isManager)
{
    const DB_Rsc_Post &post = *R->Rsc_Post;
    const Rsc_Post_Extra &extras = R->Extras();
    // The delete button needs both the manager's side and a report that is still new.
    if (isManager && isNew(R))
        HeaderButton::AddIcon(deleteButton, "New_Trash", [R] { askToDelete(R); });
    SubPage page(Page);
    QStringList photos;
    for (const QString &name : extras.f_pics)
        photos.append(post.PhotoAddress(name));
    // A report without photos gets no viewer, and the page begins with the space.
    if (!photos.isEmpty())
        page.add(UIPhotoViewer::Load(photos));
    page.space();
    page.rule();
    QStringList recipients;
    // Name and mail address of a recipient are put on two lines, and join() below separates the
    // recipients by a further line break.
    for (const auto &mail : R->CCMail())
        recipients.append(mail->to_name + '\n' +
                          ColorRainbow::Paint(mail->to_email, ColorToolEnum::SecondaryTextColor));
    page.rows({TessaroUI::UIText::Load({.Text = post.f_title}),
               SubPage::Value("[[提報內容]]", extras.f_content),
               SubPage::Value("[[狀況地點]]", extras.f_place),
               SubPage::Value("[[發布依據]]", ReportTexts::orNone(extras.f_accordance)),
               SubPage::Value("[[聯單號碼]]", ReportTexts::orNone(post.p_ticketid)),
               SubPage::Value("[[抄送給]]", recipients.join('\n'), true)});
    page.rule();
    page.space();
}

static void fillBoard(UIPage *page, const Report &R)
{
    // The reply is written with the same page that the board fills.
    HeaderButton::AddIcon(replyButton, "New_Msg", [=] { MessageBoard::writeReply(page, R); });
    MessageBoard::fill(page, R);
}

static void fillEquipment(UIPage *page, const Report &R, const std::function<QPointF()> &place)
{
    // The button is added whether or not the equipment can be changed. The tab's Button function
    // in open() returns its key only if canChange() holds.
    HeaderButton::AddIcon(addButton, "New_資產設備", HomeControllerRsc::JumpIn);
    EquipmentTab::fill(page, R);
    const auto add = [=](const QList<int> &seqs) { return EquipmentTab::AddFacilities(page, R, seqs); };
    // Equipment is accepted from the collector only if the report allows changes. What arrives
    // goes through `add` to this page, and `place` tells where the tab is on the screen.
    if (EquipmentTab::canChange(R))
        Collector::serve(page, {.Kind = HomeControllerRsc::修繕_新增設備, .Add = add, .Place = place});
}

void ReportView::open(const Arguments &arguments)
{
    const Report R = arguments.R;
    // Must come before headOf(), which dereferences the report.
    if (!R)
        return Debug2::LogWarning("修繕紀錄已被刪除！");
    UIInfo *head = headOf(*R, arguments.Status);
    // True if the list of reports must be updated when this view closes.
    const auto isOutdated = std::make_shared<bool>();
    const bool isManager = arguments.Overview == OverviewState::Overview;
    // The flag lives behind a shared pointer because the closures are copied: what OnChanged sets
    // here must be seen by `leave`. It starts as false, since make_shared initialises the bool.
    const auto fillProcess = [=, side = arguments.Overview](UIPage *page) {
        Process::fill(
            {.Page = page, .Info = head, .R = R, .Overview = side, .OnChanged = [=] { *isOutdated = true; }});
    };
    // The caller's function runs first and in any case if there is one. The synchronisation
    // follows only after a change, and only while a HomeController exists.
    const auto leave = [isOutdated, back = arguments.OnClick_Back] {
        if (back)
            back();
        if (*isOutdated && HomeController::Instance)
            HomeController::Instance->SYNC();
    };
    // Holds the switch of the tabs, which exists only once TabbedView::open() has returned. The
    // closures for the tabs are made before that, so they get this holder, which is null until
    // then.
    const auto tabs = std::make_shared<const UISwitch *>();
    // Must not be called before the holder is filled. It works out the centre of the selected tab
    // at the time of the call, not when the closure is made.
    const auto place = [=] { return (*tabs)->Selected->RectTransformToScreenSpace().center(); };
    *tabs = TabbedView::open(
        {.Title = "[[修繕內容]]",
         .Head = head,
         .Tabs = {{.Name = "內容詳情",
                   .Fill = [=](UIPage *page) { fillContent(page, R, isManager); },
                   .Button = [R] { return isNew(R) ? deleteButton : QString(); }},
                  {.Name = "留言板",
                   .Fill = [R](UIPage *page) { fillBoard(page, R); },
                   .Button = [] { return replyButton; }},
                  {.Name = "流程", .Fill = fillProcess, .Button = [] { return QString(); }},
                  {.Name = "設備",
                   .Fill = [=](UIPage *page) { fillEquipment(page, R, place); },
                   .Button = [R] { return EquipmentTab::canChange(R) ? addButton : QString(); }}},
         .OnBack = leave,
         .Log = "修繕.修繕內容."});
}
