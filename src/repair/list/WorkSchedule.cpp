/*
 * Shows the work slots planned for the selected day, each with its report, leader, hours and a QR
 * code. The selected day in WorkScheduleSelected is the shared state: the day picker changes it,
 * and read() uses it for the button and the query. Every path ends in read(), which queries again
 * and rebuilds the rows; BuildWorkSchedule() also scrolls to the top. The callbacks capture
 * `this`, so the object must outlive its page and button.
 */
#include "repair/list/WorkSchedule.h"

#include "capture/labels/UIQR.h"
#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "shell/pages/CameBack.h"
#include "shell/pages/PageBase.h"
#include "shell/views/SubPage.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Works.h"
#include "storage/records/DB_Rsc_Works_Date.h"
#include "storage/views/inter_DB_Rsc_Journal.h"
#include "storage/views/inter_DB_Rsc_Post.h"
#include "ui/helpers/TessaroUIUtility.h"
#include "ui/pickers/dates/DayPicker.h"
#include "ui/widgets/buttons/UIBottomButton.h"
#include "ui/widgets/rows/UITextTextIcon.h"

WorkSchedule::WorkSchedule(UIPageGroup *PageGroup)
    : m_page(TessaroUI::UIPage::Load()),
      WorkScheduleDTPicker(UIBottomButton::Load(
          {.Sprite = VYAB::Icon("New_DateTime"), .OnClick = [this] { pickDay(); }, .WidthPT = 100}))
{
    // The button starts hidden, and the constructor reads no data. The list stays empty until
    // read() runs for the first time.
    show(false);
    PageGroup->AddChild(Key, m_page);
    PageGroup->AddChild(WorkScheduleDTPicker);
    // Calls read() and not BuildWorkSchedule(), because the latter would reset the scroll
    // position.
    CameBack::tell(m_page->node(), [this] { read(); });
}

void WorkSchedule::show(bool visible) { WorkScheduleDTPicker->SetIsVisible(visible); }

static QList<int> userWorks() { return inter_DB_Rsc_Journal::GetUserWorks(OAuthController::User().account); }

void WorkSchedule::pickDay()
{
    DayPicker::Days marked;
    // The marked days are queried each time the picker opens, so they follow changes to the user's
    // works.
    for (const DateTime &day : inter_DB_Rsc_Journal::GetWorksDateAvailable(userWorks()))
        marked.emplace(day.year(), day.month(), day.day());
    const auto chosen = [this](int year, int month, int day) {
        // The day must be stored before the list is built, because read() takes it from there.
        WorkScheduleSelected.Choose(DateTime(year, month, day));
        BuildWorkSchedule();
    };
    const DateTime shown = WorkScheduleSelected.Day();
    DayPicker::Load(shown.year(), shown.month(), shown.day(), chosen, marked);
}

static void add(SubPage &page, const DB_Rsc_Works_Date &slot)
{
    // Either lookup may find nothing. The slot is still listed, with an empty title or leader, for
    // example as " - " followed by the leader.
    const auto report = inter_DB_Rsc_Post::Get_Repair_Record(QString::number(slot.rsc_id));
    const auto works = inter_DB_Rsc_Journal::GetById(slot.wid);
    const QString title = report ? report->Rsc_Post->f_title : QString();
    const QString leader = works ? works->dB_Rsc_Works->leader_name() : QString();
    // The id is copied because `slot` refers to an entry of a list that is local to read() and is
    // gone when the user taps.
    const auto showCode = [id = slot.wid](auto) {
        Debug2::Log("Display QR");
        // Only the number is encoded; the prefix stays readable in front of it.
        UIQR::Load("rsc_work:" + TessaroUI::Utility::ToBase64(QString::number(id)));
    };
    page.rule();
    page.rows({UITextTextIcon::Load({.Left = title + " - " + leader,
                                     .Right = {.Text = Translator::Translate("[[顯示QR]]")},
                                     .Icon0 = VYAB::Icon("qr-code"),
                                     .OnClick = showCode}),
               SubPage::Value("[[施工日期]]", slot.date.toString(u"yyyy-MM-dd")),
               SubPage::Value("[[施工時段]]",
                              slot.start_time.toString(u"HH:mm") + '-' + slot.end_time.toString(u"HH:mm"))});
    page.rule();
    page.space();
}

void WorkSchedule::BuildWorkSchedule()
{
    read();
    m_page->SR()->setOffset({0, 0});
}

void WorkSchedule::read()
{
    WorkScheduleDTPicker->SetText(WorkScheduleSelected.Text());
    m_page->Renew();
    SubPage page(m_page);
    const auto planned = inter_DB_Rsc_Journal::GetDay_RscWorksDate(userWorks(), WorkScheduleSelected.Day());
    for (const auto &slot : planned)
        add(page, *slot);
    // The callback given to the notice builds the list again, starting at the top.
    if (planned.isEmpty())
        PageBase::ShowNoData(m_page->node(), NoData::Of<DB_Rsc_Works, DB_Rsc_Works_Date>(),
                             [this] { BuildWorkSchedule(); });
}
