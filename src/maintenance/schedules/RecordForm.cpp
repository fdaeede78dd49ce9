/*
 * Records one result for several maintenance items at once. fill() creates the inputs. save()
 * looks up which items are still open, writes a record for those through Save() and write(), and
 * names the ones that others have finished. The start time is fixed when the form is created, not
 * when it is saved. fill() must run before write(), because m_state is empty until then.
 */
#include "maintenance/schedules/RecordForm.h"

#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "maintenance/findings/Causes.h"
#include "shell/views/FacilityTexts.h"
#include "storage/outbox/WorkMessages.h"
#include "storage/queries/Facility_Pair_Maintenance.h"
#include "storage/queries/db_inter.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"
#include "storage/records/DB_Rsc_Post.h"
#include "ui/notifications/UINotification.h"

// Usually the current time. If the month has ended while the list was open, it is the time at which the list
// was read.
static DateTime startOf(const Facility_Pair_Maintenance &item)
{
    const DateTime now = DateTime::now();
    // min() keeps the start from lying in the future if the list shows a later month.
    return item.isOfPeriod(now) ? now : std::min(now, item._yyyyMM.dateTime());
}

// The first item sets the start time for all of them, so the list must not be empty.
RecordForm::RecordForm(const DB_Facility_Group &Group, const Items &CheckList)
    : Form({.Title = "[[養護作業]]", .Button = "養護_項目_作業_確認"}), m_group(Group),
      m_checkList(CheckList), m_started(startOf(*CheckList[0]))
{}

void RecordForm::fill(SubPage &page)
{
    page.rule();
    page.values({{"[[設備名稱]]", m_checkList[0]->Facility->name},
                 {"[[養護數量]]", QString::number(m_checkList.size())},
                 {"[[系統類別]]", FacilityTexts::category(m_group._class, m_group.sysname)}});
    page.gap();

    // Created here and not in the constructor, because it needs the page for its rows.
    m_state.emplace(*this, page, "[[養護狀態]]", "[[養護內容]]", Causes::all);
    page.line();
    page.add(text("[[保養說明]]", m_remark));
    page.line();
    int index = 0;
    for (const QString key : {"[[養護前]]", "[[養護中]]", "[[養護後]]"}) {
        const QString note = Translator::Translate(key);
        m_photos->Add({.Index = index++, .Note = note, .NoteName = note});
    }
    page.add(FormPhotos::Load(m_photos, [this] { changed(); }, true));
    page.rule();
    page.space();
}

void RecordForm::save()
{
    // Looked up at this moment, since others may have recorded items while the form was open. If
    // none is left, nothing is written.
    const Items open = openItems();
    if (open.isEmpty())
        return UINotification::Show(
            Translator::Translate("[[這些養護已有人完成，您填寫的內容仍保留在這裡]]"));
    // The lambda refers to the local list, so it has to run before saveAndSend() returns.
    if (saveAndSend({.Database = DB_TableBase_rsc::I(),
                     .Save = [&] { Save(open, m_started, [this](auto &record) { write(record); }); },
                     .Text = "[[正在同步養護資料]]",
                     .Tables = {&recordType<DB_Maintenance_Record>()}}))
        tellDone(open);
}

void RecordForm::tellDone(const Items &open) const
{
    constexpr int most = 3; // names in the message
    const auto nameOf = [](const auto &item) {
        return item->Facility->name + ' ' + QString::number(item->Facility->seq);
    };
    QStringList done;
    for (const auto &item : m_checkList)
        done.append(nameOf(item));
    // removeOne() and not removeAll(), because a facility selected with two schedules has its name
    // in the list twice. If one of them was open and the other already done, the name must remain
    // once.
    for (const auto &item : open)
        done.removeOne(nameOf(item));
    if (done.isEmpty())
        return;
    // Four names give the first three and an ellipsis; exactly three are shown without one.
    const QString names = done.mid(0, most).join(", ") + (done.size() > most ? "…" : "");
    WorkMessages::show(DB_Rsc_Post::Overtaken(names, "養護", {}));
}

RecordForm::Items RecordForm::openItems() const
{
    QList<int> facilities;
    for (const auto &item : m_checkList)
        facilities.append(item->Facility->seq);
    const auto records = db_inter::Get_Maintenance_Records(facilities);
    Items open;
    for (const auto &item : m_checkList) {
        // The fresh records go into a copy, so m_checkList stays as it was selected and tellDone()
        // still has the full list to compare with.
        const auto now = std::make_shared<Facility_Pair_Maintenance>(*item);
        now->Maintenance_Records = records.value({item->Facility->seq, item->Maintenance_Schedule->seq});
        if (!now->HaveRecord_ThisMonth())
            open.append(now);
    }
    return open;
}

void RecordForm::write(DB_Maintenance_Record &record) const
{
    // chkstat and cause have to agree, so a normal result gets a fixed cause, whatever
    // m_state->cause() would give.
    record.chkstat = m_state->isNormal() ? "1" : "0";
    record.cause = m_state->isNormal() ? "無異狀" : m_state->cause();
    record.remark = m_remark;
    record.SetPics(m_photos->As<DB_Maintenance_Record::MainteanceImg>());
}

// e_user is set after the callback, so `write` can't replace the user who is signed in. The items
// are saved one by one, and an empty list saves nothing.
void RecordForm::Save(const Items &CheckList, const DateTime &Started, const Write &write)
{
    for (const auto &item : CheckList) {
        const auto record = item->Get_Editable_Maintenance_Record(Started);
        write(*record);
        record->e_user = OAuthController::User().account;
        db_inter::Save(*record);
    }
}
