/*
 * Shows the details of a maintenance schedule on a page: the facility, the maintenance with its
 * result if there is one, and the vendor with a contact. The row() helpers return null for an
 * empty text, and such entries don't appear on the page; SubPage::Value() is used where a row
 * should be there in any case. open() adds the sections from top to bottom, so the order of the
 * calls is the order on the page.
 */
#include "maintenance/schedules/ScheduleView.h"

#include "capture/forms/FormPhotos.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "platform/device/Device.h"
#include "shell/forms/StateRows.h"
#include "shell/views/FacilityTexts.h"
#include "shell/views/SubPage.h"
#include "storage/queries/Facility_Pair_Maintenance.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"
#include "ui/notifications/UIUtility.h"
#include "ui/widgets/rows/UITextTextXL.h"

// Null if the text is empty, so that the row is left out.
static const TessaroUI::UIBase *row(const QString &label, const QString &text)
{
    return text.isEmpty() ? nullptr : SubPage::Value(label, text);
}

// Like the other row(), but a tap passes the text to `act`, for example a number to Device::dial.
// The text is copied into the handler, because the tap comes after the call has ended. It is shown
// without rich text, so a character such as < appears as entered.
static const TessaroUI::UIBase *row(const QString &label, const QString &text, const QString &icon,
                                    void (*act)(const QString &text))
{
    if (text.isEmpty())
        return nullptr;
    return UITextTextXL::Load({.Left = Translator::Translate(label),
                               .Right = text,
                               .Icon = VYAB::Icon(icon),
                               .OnClick = [act, text](auto) { act(text); },
                               .SupportRichTextR = false});
}

// The state has a row in any case, while a record without a remark lacks that row. A c_date of 7
// May 2024 gives 2024/05/07, followed by the weekday in parentheses.
static SubPage::Rows recordRows(const DB_Maintenance_Record &record)
{
    const DateTime &day = record.c_date;
    const QString state =
        record.isNormal() ? "<color=#4cd964>[[正常]]</color>" : "<color=#ff3b30>[[異常]]</color>";
    return {SubPage::Value("[[狀態]]", Translator::Translate(state), true),
            row("[[狀況碼]]", StateRows::Shown(record.cause)),
            row("[[養護日期]]", day.toString(u"yyyy/MM/dd") + " (" + UIUtility::Weekday(day) + ')'),
            row("[[養護說明]]", record.remark), FormPhotos::Show(record.GetPics())};
}

static void addVendor(SubPage &page, const DB_Maintenance_Schedule &schedule)
{
    // Captures nothing, so it converts to the plain function pointer that row() takes.
    const auto write = [](const QString &mail) {
        Device::writeTo(mail, Translator::Translate("[[標題]]"), Translator::Translate("[[內容]]..."));
    };
    page.heading("[[養護商]]");
    page.rows({SubPage::Value("[[名稱]]", schedule.m_name),
               row("[[電話]]", schedule.m_tel, "New_Phone", Device::dial), row("[[傳真]]", schedule.m_fax),
               row("[[地址]]", schedule.m_addr)});
    page.rule();
    // Built before the heading is added, so that the heading can be left out if there is nothing
    // below it.
    const SubPage::Rows contact{row("[[姓名]]", schedule.m_contname),
                                row("[[手機]]", schedule.m_contcell, "New_Phone", Device::dial),
                                row("[[電子郵件]]", schedule.m_contemail, "New_email", write)};
    // If all three are null, there is no contact to show. One entry, such as a mobile number, is
    // enough for the section.
    if (contact.count(nullptr) == contact.size())
        return;
    page.heading("[[廠商聯絡人]]");
    page.rows(contact);
    page.rule();
}

void ScheduleView::open(const QString &Title, const std::shared_ptr<Facility_Pair_Maintenance> &M,
                        const std::function<void()> &OnClick_BackBTN)
{
    Debug2::Log("養護排程");
    // M must have both a schedule and a facility, as the sections below read from them.
    const DB_Maintenance_Schedule &schedule = *M->Maintenance_Schedule;
    SubPage page(Title, OnClick_BackBTN);
    page.heading("[[設備]]");
    FacilityTexts::addName(page, M->Facility);
    page.line();
    page.value("[[系統類別]]", FacilityTexts::category(M->Facility->_class, M->Facility->sysname));
    page.rule();

    page.heading("[[養護]]");
    // The pattern is translated before the values are put in, so the same key serves every month.
    // The year 2024, month 5 and span 3 give 2024/5 with the 3 in parentheses.
    SubPage::Rows rows{SubPage::Value("[[執行月份]]",
                                      Translator::Translate("%1/%2\u200b[[(]]%3)") // allows a line break
                                          .arg(M->_yyyyMM.Year)
                                          .arg(M->Select_Maintenance_Month())
                                          .arg(M->Select_Maintenance_Span())),
                       SubPage::Value("[[養護名稱]]", schedule.itemname)};
    // Without a result for the month, the section ends with the name of the maintenance.
    if (const auto record = M->Result_ThisMonth())
        rows.append(recordRows(*record));
    page.rows(rows);
    page.rule();

    addVendor(page, schedule);
    page.space();
}
