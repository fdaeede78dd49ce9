/*
 * Shows the form for a new repair report and turns a set of findings into that report. When
 * saving, the findings are first reduced to those still open, then the report is stored, and last
 * the findings are marked as reported. The marks are saved as followers of the report's outbox
 * entry, so the report has to be stored before them. The methods share m_findings, which therefore
 * must be reduced before any of them builds or marks something.
 */
#include "maintenance/findings/ForwardForm.h"

#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "shell/home/HomeController.h"
#include "shell/pages/PageBase.h"
#include "shell/views/FacilityTexts.h"
#include "storage/outbox/Outbox.h"
#include "storage/outbox/Saving.h"
#include "storage/queries/db_inter.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "ui/notifications/UINotification.h"

ForwardForm::ForwardForm(const Findings &findings)
    : Form({.Title = "[[新提報]]",
            .Button = findings.isPatrol ? "巡檢_項目_已盤_轉發_送出提報" : "養護_項目_已盤_轉發_送出提報",
            .ButtonWaits = true}),
      m_findings(findings), m_email(OAuthController::User().email)
{}

void ForwardForm::fill(SubPage &page)
{
    const bool isPatrol = m_findings.isPatrol;
    page.rule();
    // A patrol lists the names of its facilities joined by commas, maintenance shows the first
    // name. The third row differs too: the name of the patrol, or the number of records.
    page.values(
        {{"[[設備名稱]]", isPatrol ? m_findings.names.join(',') : m_findings.names.value(0)},
         {"[[設備數量]]", QString::number(m_findings.facilities.size())},
         isPatrol ? std::pair("[[巡檢名稱]]", m_findings.plan)
                  : std::pair("[[養護數量]]", QString::number(m_findings.records.size())),
         {"[[系統類別]]", FacilityTexts::category(m_findings.group._class, m_findings.group.sysname)}});
    page.gap();
    page.value("[[提報人員]]",
               "<color=#337ab7><b>" + OAuthController::AutoGetUserFullName() + "</b></color> " +
                   Translator::Translate(OAuthController::User().sex != 0 ? "[[先生]]" : "[[小姐]]"),
               true);
    page.line();
    page.add(text("[[電子信箱]]", m_email, {.OneLine = true, .Type = InputField::EmailAddress}));
    page.gap();
    // The place is required for maintenance but optional for a patrol.
    page.rows({text("[[修繕標題]]", m_title, {.Required = true, .OneLine = true}),
               text("[[提報說明]]", m_content, {.Required = true}),
               text("[[狀況地點]]", m_place, {.Required = !isPatrol, .OneLine = true})});
    page.rule();
    page.heading("[[附件上傳]]");
    for (int i = 0; i < 3; ++i)
        m_photos->Add({.Index = i});
    page.add(FormPhotos::Load(m_photos, [this] { changed(); }));
    page.rule();
}

void ForwardForm::save()
{
    // Findings may have been forwarded while the form was open. Of three findings with one
    // forwarded meanwhile, the report goes on with two. If none is left, nothing is saved.
    const Findings open = m_findings.StillOpen();
    if (open.facilities.isEmpty())
        return UINotification::Show(
            Translator::Translate("[[這些異常已有人提報，您填寫的內容仍保留在這裡]]"));
    // Has to precede the writing: record() and both mark methods take their keys from m_findings.
    m_findings = open;
    const auto write = [this] {
        const auto report = record();
        db_inter::Save(*report);
        // The entry is looked up by the UUID of the report, after Save has stored it. The changed
        // records and logs are then tied to this entry.
        const auto entry = Outbox(*DB_TableBase_rsc::I()).find(report->UUID);
        markRecords(*entry);
        markUnsentLogs(*entry);
    };
    saveAndSend(
        {.Database = DB_TableBase_rsc::I(), .Save = write, .Text = "[[正在同步新提報]]", .OnComplete = [] {
             HomeController::Renew(RegionEnum_all::修繕);
         }});
}

std::shared_ptr<DB_Rsc_Post_NewPost> ForwardForm::record() const
{
    using Poster = DB_Rsc_Post::p_typeEnum;
    const J_User &user = OAuthController::User();
    const bool isAdmin = user.can(OAuthController::CODE_rsc, "post.manage");
    const auto record = std::make_shared<DB_Rsc_Post_NewPost>();
    record->post_by_agent = "0";
    record->comid = QString::number(OAuthController::COMID());
    record->p_company_id = QString::number(user.company_id);
    record->p_from = user.company_name;
    record->p_type = QString::number(int(isAdmin ? Poster::經理 : Poster::公司單位));
    record->f_type = QString::number(int(DB_Rsc_Post::to_t_typeEnum(isAdmin, false, true, 0)));
    record->p_name = OAuthController::AutoGetUserFullName();
    record->p_userid = record->p_sponsor = user.account;
    record->p_gender = QString::number(user.sex);
    record->p_email = m_email;
    record->f_title = m_title;
    record->f_content = m_content;
    record->f_place = m_place;
    record->f_accordance = "無"; // colleagues read it in Chinese
    record->pics = m_photos->NamesAsJson();
    record->Set_list_equips(m_findings.facilities);
    // Patrol logs go into list_ids, from which Findings::Open recognizes reported logs while the
    // report is still pending. The maintenance records go into list_logs, in spite of its name.
    if (m_findings.isPatrol)
        record->Set_list_ids(m_findings.logs);
    else
        record->Set_list_logs(m_findings.records);
    return record;
}

// Reads the records again, since the list may be stale.
void ForwardForm::markRecords(const DB_NewData &report) const
{
    const auto records = db_inter::GetItemsByKey(&DB_Maintenance_Record::seq, m_findings.records);
    for (const int key : m_findings.records) {
        const auto record = records.value(key);
        // Leaves out records that no longer exist and those whose state has changed since, so that
        // a later state isn't set back to 1.
        if (!record || record->repair_state != 0)
            continue;
        // StillOpen accepts records with state 0, so this mark keeps the record out of a second
        // report.
        record->repair_state = 1;
        Saving(*DB_TableBase_rsc::I()).saveAfter(report, *record);
    }
}

// The server marks the logs when it receives the report. Pending logs that are sent later must have the mark
// as well, or they would reset it.
void ForwardForm::markUnsentLogs(const DB_NewData &report) const
{
    const auto database = DB_TableBase_rsc::I();
    for (const auto &log : database->GetNewDataItems<DB_Patrol_Check_Log>(Database::Everybody)) {
        // For maintenance m_findings.logs is empty, so nothing matches here. That is why save()
        // can call both mark methods without asking for isPatrol.
        if (!m_findings.logs.contains(log->id))
            continue;
        log->repair_status = 1;
        Saving(*database).saveAfter(report, *log);
    }
}
