/*
 * Takes the check of one facility in a patrol and stores it in the log of the round. The
 * constructor remembers the id of the log and sorts the questions, fill() lays out the state,
 * questions, photos and files, and save() looks for a log that is still open before it writes
 * anything. After a successful save, PatrolMode::Continue prepares the list for the same day. The
 * rows for the state exist from fill() on, and write() depends on them.
 */
#include "maintenance/patrol/CheckForm.h"

#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "maintenance/findings/Causes.h"
#include "maintenance/patrol/PatrolMode.h"
#include "platform/device/Device.h"
#include "shell/views/FacilityTexts.h"
#include "storage/queries/Facility_Pair_Patrol.h"
#include "storage/queries/db_inter.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Patrol_Check.h"
#include "storage/records/DB_Patrol_Check_Equip_Link.h"
#include "storage/records/DB_Patrol_Check_File.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/records/JsonColumn.h"
#include "ui/notifications/UINotification.h"
#include "ui/widgets/rows/UITextTextXL.h"

// The form keeps the id and not the log itself, so that openLog() reads the present state when
// saving.
static QString openLogOf(const Facility_Pair_Patrol &check)
{
    const auto log = check.Get_Editable_Patrol_Record();
    return log ? log->id : QString();
}

CheckForm::CheckForm(const DB_Facility_Group &Group, const Check &check, const DateTime &yyyyMMdd)
    : Form({.Title = "[[巡檢作業]]", .Button = "巡檢_項目_作業_確認"}), m_group(Group), m_check(check),
      m_day(yyyyMMdd.date()), m_log(openLogOf(*check))
{
    auto contents = check->_Patrol_Check_Form_Contents();
    // Stable, so questions with the same order_by stay in the order they were read: 2a, 1, 2b
    // becomes 1, 2a, 2b. The answers are stored in this order as well.
    std::ranges::stable_sort(contents, {}, [](const auto &content) { return content->order_by; });
    for (const auto &content : contents)
        m_questions.append(PatrolQuestion(content));
}

void CheckForm::fill(SubPage &page)
{
    page.rule();
    page.values({{"[[設備名稱]]", m_check->Facility->name},
                 {"[[巡檢名稱]]", m_group.name},
                 {"[[巡檢類別]]", FacilityTexts::category(m_group._class, m_group.sysname)}});
    page.gap();
    m_state.emplace(*this, page, "[[巡檢狀態]]", "[[巡檢內容]]", Causes::all + QStringList{"其他"});
    page.gap();
    for (const PatrolQuestion &question : std::as_const(m_questions))
        question.addTo(page, *this);
    addPhotos(page);
    addFiles(page);
}

void CheckForm::addPhotos(SubPage &page)
{
    const QString note = Translator::Translate("[[巡檢]]");
    for (int i = 0; i < 3; ++i)
        m_photos->Add({.Index = i, .Note = note, .NoteName = note});
    page.add(FormPhotos::Load(m_photos, [this] { changed(); }, true));
    page.rule();
}

void CheckForm::addFiles(SubPage &page) const
{
    const auto files = m_check->Patrol_Schedule->Patrol_Check_Files();
    if (files.isEmpty())
        return;
    page.space();
    for (const auto &file : files) {
        const auto browse = [path = file->file_path](auto) {
            // The slash is exempt from encoding, so that folders stay intact: "a b/c.pdf" becomes
            // "a%20b/c.pdf".
            Device::browse(MainSetting::Remote_Server() + "datadisk/" + QUrl::toPercentEncoding(path, "/"));
        };
        page.rule();
        page.add(UITextTextXL::Load({.Left = Translator::Translate("[[巡檢附件]]"),
                                     .Right = file->show_name,
                                     .Icon = VYAB::Icon("New_ArrowR"),
                                     .OnClick = browse,
                                     .SupportRichTextR = false}));
    }
    page.rule();
}

void CheckForm::save()
{
    // Null means that no round is open any more. Nothing has been written then, and the form stays
    // as it is.
    const auto log = openLog();
    if (!log)
        return UINotification::Show(
            Translator::Translate("[[這次巡檢已有人完成，您填寫的內容仍保留在這裡]]"));
    write(*log);
    // The Save lambda refers to the local `log`, so it has to run before this method returns.
    // Continue is left out if saveAndSend returns false.
    if (saveAndSend({.Database = DB_TableBase_rsc::I(),
                     .Save = [&] { db_inter::Save(*log); },
                     .Text = "[[正在同步養護資料]]",
                     .Tables = {&recordType<DB_Patrol_Check_Log>()}}))
        PatrolMode::Continue(m_day);
}

std::shared_ptr<DB_Patrol_Check_Log> CheckForm::openLog() const
{
    // The remembered log is good as long as it has status 0 and isn't deleted. Otherwise a
    // template with the same link and day is used to find another open round.
    const auto log = DB_TableBase_rsc::I()->Find<DB_Patrol_Check_Log>("id", m_log);
    if (log && log->status == 0 && !log->deleted_at.isSet())
        return log;
    DB_Patrol_Check_Log round;
    round.patrol_check_equip_record_id = m_check->Patrol_Link->id;
    round.date = m_day;
    return round.OpenRound(*DB_TableBase_rsc::I());
}

void CheckForm::write(DB_Patrol_Check_Log &log) const
{
    // Taken once, so that plan_time and updated_at name the same moment.
    const DateTime now = DateTime::now();
    QList<PatrolQuestion::InputStyle::mExtra> answers;
    for (const PatrolQuestion &question : m_questions)
        answers.append(question.answered());
    // With -1 and repair_status 0 the log counts as a finding that can be forwarded, see
    // Findings::Open.
    log.status = m_state->isNormal() ? 1 : -1;
    log.cause = m_state->cause();
    log.repair_status = 0;
    // The day of the round, not of the clock. A round of the 5th that is checked at 00:30 on the
    // 6th keeps the 5th as its date, while plan_time becomes 00:30:00 and updated_at falls on the
    // 6th.
    log.date = m_day;
    log.plan_time = now.toString(u"HH:mm:ss");
    log.answers = JsonColumn::text(answers);
    log.real_patrol_check_name = OAuthController::User().account;
    log.updated_at = now;
    log.SetPics(m_photos->As<DB_Patrol_Check_Log::PatrolImg>());
}
