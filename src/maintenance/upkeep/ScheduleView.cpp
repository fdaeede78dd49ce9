#include "maintenance/upkeep/ScheduleView.h"

#include "capture/forms/FormPhotos.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "platform/device/Device.h"
#include "shell/views/FacilityTexts.h"
#include "shell/views/SubPage.h"
#include "storage/queries/Facility_Pair_Maintenance.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"
#include "ui/notifications/UIUtility.h"
#include "ui/widgets/rows/UITextTextXL.h"

namespace {

// The rows of a section, with lines between them.
class Rows {
public:
    explicit Rows(SubPage &page) : m_page(page) {}

    void value(const QString &label, const QString &text, bool richText = false)
    {
        begin();
        m_page.value(label, text, richText);
    }
    // These are left out without a text.
    void add(const QString &label, const QString &text)
    {
        if (!text.isEmpty())
            value(label, text);
    }
    void add(const QString &label, const QString &text, const QString &icon,
             const std::function<void()> &OnClick)
    {
        if (text.isEmpty())
            return;
        begin();
        m_page.add(UITextTextXL::Load({.Left = Translator::Translate(label),
                                       .Right = text,
                                       .Icon = VYAB::Icon(icon),
                                       .OnClick = [OnClick](auto) { OnClick(); },
                                       .SupportRichTextR = false}));
    }
    void begin()
    {
        if (std::exchange(m_hasRows, true))
            m_page.line();
    }

private:
    SubPage &m_page;
    bool m_hasRows = false;
};

void addRecord(SubPage &page, Rows &rows, const DB_Maintenance_Record &record, bool isGood)
{
    const DateTime &day = record.c_date;
    rows.value(
        "[[狀態]]",
        Translator::Translate(isGood ? "<color=#4cd964>[[正常]]</color>" : "<color=#ff3b30>[[異常]]</color>"),
        true);
    rows.add("[[狀況碼]]", record.cause);
    rows.add("[[養護日期]]", day.toString(u"yyyy/MM/dd") + " (" + UIUtility::Weekday(day) + ')');
    rows.add("[[養護說明]]", record.remark);
    if (UIPhotoSlider *photos = FormPhotos::Show(record.GetPics())) {
        rows.begin();
        page.add(photos);
    }
}

void addVendor(SubPage &page, const DB_Maintenance_Schedule &schedule)
{
    const auto dial = [](const QString &number) { return [number] { Device::dial(number); }; };
    page.heading("[[養護商]]");
    Rows vendor(page);
    vendor.value("[[名稱]]", schedule.m_name);
    vendor.add("[[電話]]", schedule.m_tel, "New_Phone", dial(schedule.m_tel));
    vendor.add("[[傳真]]", schedule.m_fax);
    vendor.add("[[地址]]", schedule.m_addr);
    page.rule();
    if (schedule.m_contname.isEmpty() && schedule.m_contcell.isEmpty() && schedule.m_contemail.isEmpty())
        return;
    page.heading("[[廠商聯絡人]]");
    Rows contact(page);
    contact.add("[[姓名]]", schedule.m_contname);
    contact.add("[[手機]]", schedule.m_contcell, "New_Phone", dial(schedule.m_contcell));
    contact.add("[[電子郵件]]", schedule.m_contemail, "New_email", [mail = schedule.m_contemail] {
        Device::writeTo(mail, Translator::Translate("[[標題]]"), Translator::Translate("[[內容]]..."));
    });
    page.rule();
}

} // namespace

void ScheduleView::open(const QString &Title, const std::shared_ptr<Facility_Pair_Maintenance> &M,
                        const std::function<void()> &OnClick_BackBTN)
{
    Debug2::Log("養護排程");
    const DB_Maintenance_Schedule &schedule = *M->Maintenance_Schedule;
    SubPage page(Title, OnClick_BackBTN);
    page.heading("[[設備]]");
    FacilityTexts::addName(page, M->Facility);
    page.line();
    page.value("[[系統類別]]", FacilityTexts::category(M->Facility->_class, M->Facility->sysname));
    page.rule();

    page.heading("[[養護]]");
    Rows rows(page);
    rows.value("[[執行月份]]", QString("%1/%2(%3)")
                                   .arg(M->_yyyyMM.Year)
                                   .arg(M->Select_Maintenance_Month())
                                   .arg(M->Select_Maintenance_Span()));
    rows.value("[[養護名稱]]", schedule.itemname);
    if (const auto record = M->Maintenance_Record_ThisMonth())
        addRecord(page, rows, *record, M->isGood_ThisMonth());
    page.rule();

    addVendor(page, schedule);
    page.space();
}
