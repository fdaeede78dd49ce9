/*
 * Shows a page for a new repair report and sends it after a confirmation. The text rows write
 * straight into the members of the form, and with each change check() decides whether the send
 * button can be used. Sending builds the report from these members, stores it and then marks the
 * findings it covers. The form isn't owned by its caller: the page holds the shared pointer that
 * keeps it alive.
 */
#include "maintenance/forward/ForwardForm.h"

#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "shell/forms/ChoiceRow.h"
#include "shell/forms/Confirm.h"
#include "shell/pages/HeaderButton.h"
#include "shell/pages/PageBase.h"
#include "shell/views/FacilityTexts.h"
#include "shell/views/SubPage.h"
#include "storage/queries/db_inter.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "ui/widgets/fields/UIInputTextXL.h"

void ForwardForm::open(const Findings &findings)
{
    // The constructor is private, which rules out make_shared. build() is a separate step because
    // shared_from_this() needs an object that a shared_ptr already owns.
    const std::shared_ptr<ForwardForm> form(new ForwardForm(findings));
    form->build();
}

void ForwardForm::build()
{
    SubPage page("[[新提報]]");
    // The pointer in open() ends when that method returns, while the button and the text rows keep
    // a plain `this`. Without this capture they would refer to a destroyed form.
    page.page()->OnDestroyComplete = [self = shared_from_this()] {}; // the form lives as long as its rows
    // Created before the rows, so that check() has a button to switch when a text changes.
    m_sendButton = HeaderButton::AddText(
        m_findings.isPatrol ? "巡檢_項目_已盤_轉發_送出提報" : "養護_項目_已盤_轉發_送出提報", "[[確認]]",
        [this] { send(); }, false);

    page.rule();
    addFindings(page);
    page.gap();
    addSender(page);
    page.gap();
    addText(page, "[[修繕標題]]", true, true, &ForwardForm::m_title);
    page.line();
    addText(page, "[[提報說明]]", true, false, &ForwardForm::m_content);
    page.line();
    addText(page, "[[狀況地點]]", !m_findings.isPatrol, true, &ForwardForm::m_place);
    page.rule();
    page.heading("[[附件上傳]]");
    for (int i = 0; i < 3; ++i)
        m_photos->Add({.Index = i});
    page.add(FormPhotos::Load(m_photos));
    page.rule();
}

void ForwardForm::addFindings(SubPage &page) const
{
    page.value("[[設備名稱]]", m_findings.isPatrol ? m_findings.names.join(',') : m_findings.names.value(0));
    page.line();
    page.value("[[設備數量]]", QString::number(m_findings.facilities.size()));
    page.line();
    if (m_findings.isPatrol)
        page.value("[[巡檢名稱]]", m_findings.plan);
    else
        page.value("[[養護數量]]", QString::number(m_findings.records.size()));
    page.line();
    page.value("[[系統類別]]", FacilityTexts::category(m_findings.group._class, m_findings.group.sysname));
}

void ForwardForm::addSender(SubPage &page)
{
    const J_User &user = OAuthController::User();
    page.value("[[提報人員]]",
               "<color=#337ab7><b>" + OAuthController::AutoGetUserFullName() + "</b></color> " +
                   Translator::Translate(user.sex != 0 ? "[[先生]]" : "[[小姐]]"),
               true);
    page.line();
    // Must come before addText, which takes the initial text of the row from the member.
    m_email = user.email;
    addText(page, "[[電子信箱]]", false, true, &ForwardForm::m_email);
}

// The pointer to member lets one method serve title, content, place and address: the row starts
// with the value of the member and writes each change back to it. A row for one line gets the
// height 30, the others leave the height unset.
void ForwardForm::addText(SubPage &page, const QString &label, bool required, bool oneLine,
                          QString ForwardForm::*field)
{
    page.add(UIInputTextXL::Load({.Label = ChoiceRow::label(label, required),
                                  .Input = this->*field,
                                  .SupportRichTextLabel = true,
                                  .Height = oneLine ? std::optional(30.f) : std::nullopt,
                                  .OnValueChanged = [this, field](const QString &text) {
                                      this->*field = text;
                                      check();
                                  }}));
}

void ForwardForm::check() const
{
    // Has to agree with the `required` flags in build(). With title and content filled but no
    // place, a patrol can be sent and maintenance can't. The mail address is optional and isn't
    // looked at.
    if (m_sendButton)
        m_sendButton->SetInteractable(!m_title.isEmpty() && !m_content.isEmpty() &&
                                      (m_findings.isPatrol || !m_place.isEmpty()));
}

void ForwardForm::send()
{
    // The report is built inside the lambda, so it takes the texts as they are when Save runs. It
    // is stored before the findings are marked.
    const auto write = [this] {
        db_inter::Save(*record());
        markRecords();
        markUnsentLogs();
    };
    const auto finish = [] {
        // Set before the scene is loaded, so that the app comes up with the repair reports.
        PageBase::OnRegion = RegionEnum_all::修繕;
        OAuthController::LoadSceneAuto();
    };
    Confirm::Run({.Database = DB_TableBase_rsc::I(),
                  .Save = write,
                  .Text = "[[正在同步]][[新提報]]",
                  .OnComplete = finish});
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
    record->f_accordance = Translator::Translate("[[無]]");
    record->pics = m_photos->NamesAsJson();
    record->Set_list_equips(m_findings.facilities);
    // The two kinds of keys go into different lists: ids of patrol logs into list_ids, numbers of
    // maintenance records into list_logs.
    if (m_findings.isPatrol)
        record->Set_list_ids(m_findings.logs);
    else
        record->Set_list_logs(m_findings.records);
    return record;
}

// As they are now: the list may have been read long ago.
void ForwardForm::markRecords() const
{
    // Read in one go for all keys. A key without a record gives null below.
    const auto records = db_inter::GetItemsByKey(&DB_Maintenance_Record::seq, m_findings.records);
    for (const int key : m_findings.records) {
        const auto record = records.value(key);
        // A state other than 0 was set by someone else meanwhile and is kept.
        if (!record || record->repair_state != 0)
            continue;
        record->repair_state = 1;
        db_inter::Save(*record);
    }
}

// The server marks them once it has the report. Those that are sent after it would take the mark back.
void ForwardForm::markUnsentLogs() const
{
    for (const auto &log : DB_TableBase_rsc::I()->GetNewDataItems<DB_Patrol_Check_Log>()) {
        // Goes through the unsent logs and changes those that belong to this report. Logs that
        // were already sent are left to the server.
        if (!m_findings.logs.contains(log->id))
            continue;
        log->repair_status = 1;
        db_inter::Save(*log);
    }
}
