/*
 * Turns the input of the form into the record to store. isComplete() decides whether the input
 * suffices, and record() copies it, adding the signed-in user and values that depend on the mode
 * and on the right to post as administrator. The accordance is reduced to one text in the process.
 */
#include "repair/form/ReportDraft.h"

#include "core/signin/OAuthController.h"
#include "repair/texts/Rights.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"

using Poster = DB_Rsc_Post::p_typeEnum;

QString ReportDraft::Accordance::text() const
{
    switch (kind) {
    case Resolution:
        // One call with three arguments replaces the markers in a single pass, so a "%1" typed by
        // the user stays as it is. Term 5, month 3月份 and meeting 2 give "依第 5 屆", "3月份" and "第 2
        // 次委員會決議" on three lines.
        return QString("依第 %1 屆\n%2\n第 %3 次委員會決議").arg(term, month, meeting);
    case Document:
        return QString("依第 %1 屆 公文簽核\n字號: %2").arg(documentTerm, number);
    case Order:
        return QString("由委員 %1 發函交辦").arg(role);
    case Other:
        break;
    }
    return other;
}

bool ReportDraft::isComplete() const
{
    // An ordinary report has its reporter from the list of employees. For a resident or customer,
    // unit and name are empty as long as no person is selected.
    const bool hasReporter = mode == Ordinary || (!reporter.unit.isEmpty() && !reporter.name.isEmpty());
    return hasReporter && !title.trimmed().isEmpty() && !content.trimmed().isEmpty();
}

std::shared_ptr<DB_Rsc_Post_NewPost> ReportDraft::record() const
{
    const J_User &user = OAuthController::User();
    const bool isAdmin = Rights::PostAsAdmin();
    const auto record = std::make_shared<DB_Rsc_Post_NewPost>();
    record->post_by_agent = QString::number(mode);
    record->comid = QString::number(OAuthController::COMID());
    record->company_id = toOwnCompany ? QString::number(user.company_id) : "0";
    record->inh_visible = isAdmin;
    if (isAdmin) {
        // Without a speed in the draft, the defaults apply: empty texts, and weekends are skipped.
        const Speed chosen = speed.value_or(Speed());
        record->PostAsAdmin = "true";
        record->speed_processing_days = chosen.processing_days;
        record->speed_code = chosen.code;
        record->speed_name = chosen.name;
        record->except_holiday = chosen.skipsWeekends;
        record->scheduled_completion_date = chosen.due;
    }

    record->p_from = reporter.unit;
    record->p_name = reporter.name;
    record->p_userid = reporter.id;
    record->p_gender = QString::number(reporter.sex);
    record->p_company_id = QString::number(user.company_id);
    record->p_email = reporter.email;
    // The mode takes precedence over the right: an administrator who reports for a resident is
    // stored as 住戶, not as 經理.
    const Poster type = mode == ForResident   ? Poster::住戶
                        : mode == ForCustomer ? Poster::CRM客戶
                        : isAdmin             ? Poster::經理
                                              : Poster::公司單位;
    record->p_type = QString::number(int(type));
    // The area matters just for reports on behalf of others. An ordinary report counts as public,
    // whatever isPublicArea holds.
    record->f_type = QString::number(
        int(DB_Rsc_Post::to_t_typeEnum(isAdmin, mode != Ordinary, mode == Ordinary || isPublicArea, mode)));
    if (mode != Ordinary)
        record->p_ticketid = ticket;
    if (mode == ForResident)
        record->dorel_agent = "true";
    if (mode == ForCustomer)
        record->crm_agent = "true";
    // The request always contains the contact of a customer. Otherwise an empty contact is left out.
    for (const auto &[field, typed] : {std::pair(&record->contact_user, reporter.contact_user),
                                       {&record->contact_phone, reporter.contact_phone}}) {
        if (mode == ForCustomer || !typed.isEmpty())
            *field = typed;
    }
    record->p_sponsor = user.account;
    record->write_at = OAuthController::AutoGetUserFullName();

    record->f_title = title;
    record->f_content = content;
    record->f_place = place;
    record->pics = photos;
    record->f_accordance = accordance ? accordance->text() : QString();
    // Holds pointers, so that the loop below changes the record itself. It has to run after these
    // fields were set, since a copied text may be null.
    QList<QString *> required{&record->p_from, &record->p_name, &record->p_userid, &record->f_accordance};
    if (isAdmin)
        required << &record->speed_processing_days << &record->speed_code << &record->speed_name;
    // For a customer the loop above copies the contact even if it is null, so it needs the same
    // treatment.
    if (mode == ForCustomer)
        required << &record->contact_user << &record->contact_phone;
    for (QString *text : std::as_const(required)) {
        if (text->isNull())
            *text = ""; // null texts aren't sent
    }
    record->Set_list_equips(facilities);
    if (!copies.isEmpty())
        record->Set_email_cc(copies);
    return record;
}
