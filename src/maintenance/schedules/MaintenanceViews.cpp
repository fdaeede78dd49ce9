/*
 * Builds the two lists of a group's maintenance, pending and completed, with one row per facility
 * and its schedules as parts. pendingOf() and doneOf() pick the schedules by whether there is a
 * result for the month; partOf() makes a part of each, and rowOf() makes the row that holds them.
 * The parts are selected in a sheet, which passes its state back to the row through a callback.
 * The button then takes the chosen items to the record form or, as findings, to the forward form.
 */
#include "maintenance/schedules/MaintenanceViews.h"

#include "core/texts/Translator.h"
#include "maintenance/findings/ForwardForm.h"
#include "maintenance/findings/UIMaintenanceSchedulePanel.h"
#include "maintenance/schedules/RecordForm.h"
#include "maintenance/schedules/ScheduleView.h"
#include "shell/pages/PageBase.h"
#include "shell/views/FacilityTexts.h"
#include "shell/views/ItemView.h"
#include "shell/views/Ticks.h"
#include "storage/queries/Facility_Pair_Maintenance.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"

using Item = std::shared_ptr<Facility_Pair_Maintenance>;
using Rows = UIPageLoopMSList::Items;
using Row = Rows::value_type;
using Part = std::shared_ptr<UISelectorCell::Data>;
using Facilities = db_inter::List<inter_DB_Facility>;

// Shared by the rows and the totals, so that both show pending work in the same way.
static QuickViews::value_type pendingTag(int count)
{
    return FacilityTexts::count("[[待養護]]", count, PageBase::MyColor_Orange);
}

// The conditional yields the counter itself, which ++ then raises, so an item lands in exactly one
// of the three. isGood_ThisMonth() is asked only if there is a record. Five items, of which two
// have no record and two are good, give pending 2, normal 2 and abnormal 1.
MaintenanceViews::Work::Work(const QList<Item> &items)
{
    for (const Item &item : items)
        ++(!item->HaveRecord_ThisMonth() ? pending : item->isGood_ThisMonth() ? normal : abnormal);
}

// The two results appear together: with 3 normal and 0 abnormal items, both tags are added. A
// group without items has no tags.
QuickViews MaintenanceViews::Work::tags() const
{
    QuickViews tags;
    if (pending > 0)
        tags.append(pendingTag(pending));
    if (normal + abnormal > 0)
        tags << FacilityTexts::normal(normal) << FacilityTexts::abnormal(abnormal);
    return tags;
}

// Empty entries are removed before joining, so a name without a number isn't followed by a
// separator. If both are empty, nothing is appended, not even the line break.
static QString contactOf(const DB_Maintenance_Schedule &schedule)
{
    QStringList contact{schedule.m_contname, schedule.m_contcell};
    contact.removeAll(QString());
    if (contact.isEmpty())
        return {};
    return "\n<color=#8C8C8C>" + Translator::Translate("[[聯絡人]]") + ": " + contact.join(" - ") +
           "</color>";
}

// The schedule of a facility as part of its row. A tap opens the schedule.
static Part partOf(const Item &item, const QString &text, bool canTick)
{
    const auto part = std::make_shared<UISelectorCell::Data>();
    part->Text = text + contactOf(*item->Maintenance_Schedule);
    part->Key = QString::number(item->Maintenance_Schedule->seq);
    part->Obj = item;
    // canTick isn't enough by itself: the t_date of the facility must also lie in the year 1.
    part->EnableCheck = canTick && item->Facility->t_date.year() == 1;
    part->OnClick = [item] {
        UIMaintenanceSchedulePanel::Close();
        ScheduleView::open("[[養護排程]]", item, {});
    };
    return part;
}

// The row of a facility. A tap opens a sheet with its schedules, which can be selected one by one.
static Row rowOf(const std::shared_ptr<inter_DB_Facility> &facility, const QList<Part> &parts,
                 const QuickViews &tags)
{
    const Row row = FacilityTexts::row(facility, false);
    row->Childs = parts;
    row->QuickViews = tags;
    // One selectable part makes the whole row selectable.
    row->EnableCheck = std::ranges::any_of(parts, &UISelectorCell::Data::EnableCheck);
    // The row owns this function, so the function holds it weakly. A shared_ptr would form a
    // cycle, and the row would never be freed.
    row->OnClick_Self = [=, row = std::weak_ptr(row)](const UISelector2 *cell) {
        auto *list = cell->node()->componentAbove<UIPageLoopMSList>();
        const auto closed = [=](TickBox::Mark state) {
            // If the row has been replaced and freed while the sheet was open, lock() gives null
            // and the state is dropped.
            if (const Row same = row.lock(); same && same->EnableCheck)
                Ticks::SetState(list, same, state);
        };
        UIMaintenanceSchedulePanel::Load(PageBase::Canvas(), facility, parts, closed);
    };
    return row;
}

// The total counts schedules, not facilities: a facility with two pending schedules and another
// with one give 3. A facility without pending schedules has no row.
static ItemView::Content pendingOf(const Facilities &facilities)
{
    Rows rows;
    int pending = 0;
    for (const auto &facility : facilities) {
        QList<Part> parts;
        for (const Item &item : facility->Maintenance()) {
            if (!item->HaveRecord_ThisMonth())
                parts.append(partOf(item, item->Maintenance_Schedule->itemname, true));
        }
        if (!parts.isEmpty())
            rows.append(rowOf(facility, parts, {pendingTag(int(parts.size()))}));
        pending += int(parts.size());
    }
    return {rows, {pendingTag(pending)}};
}

// RecordForm reads its first item as soon as it is created, so at least one must be chosen when
// the button acts.
void MaintenanceViews::openPending(const DB_Facility_Group &group, const Read &read)
{
    ItemView::open(
        {.Title = "[[待養護項目]]",
         .Name = group.name,
         .Read = [read] { return pendingOf(read()); },
         .Button = "養護_項目_送出",
         .ButtonText = "[[送出]]",
         .OnClick = [group](const Rows &rows) { Form::open<RecordForm>(group, Ticks::Chosen<Item>(rows)); }});
}

// repair_state picks the first text: 0 for not repaired, 1 for reported, 2 for repaired. value()
// gives an empty text for other numbers, and a normal result has none. The static list holds the
// keys, which are translated at each call rather than once.
static QString textOf(const DB_Maintenance_Schedule &schedule, const DB_Maintenance_Record &result)
{
    const bool isGood = result.isNormal();
    static const QStringList repairs{"<color=#ff8c00>[[未修繕]]</color>", "<color=#008000>[[已提報]]</color>",
                                     "<color=#337ab7>[[已修繕]]</color>"};
    const QString repair = isGood ? QString() : repairs.value(result.repair_state);
    const QString state = isGood ? "<color=#5cb85c>[[正常]]</color>" : "<color=#ff0000>[[異常]]</color>";
    return "<b>" + Translator::Translate(repair) + "</b>" + schedule.itemname +
           Translator::Translate("[[(]]" + state) + ')';
}

static ItemView::Content doneOf(const Facilities &facilities)
{
    Rows rows;
    int allNormal = 0, allAbnormal = 0;
    for (const auto &facility : facilities) {
        QList<Part> parts;
        int normal = 0;
        for (const Item &item : facility->Maintenance()) {
            const auto result = item->Result_ThisMonth();
            if (!result)
                continue;
            const bool isGood = result->isNormal(), isSent = result->seq != 0; // has a key for reports
            normal += isGood;
            // An abnormal result can be ticked if it has a key and isn't yet reported or repaired:
            // a repair_state of 0 qualifies, 1 and 2 don't.
            parts.append(partOf(item, textOf(*item->Maintenance_Schedule, *result),
                                !isGood && isSent && result->repair_state < 1));
        }
        // parts has one entry per result, so whatever isn't normal is abnormal: 4 parts with 3
        // normal ones leave 1.
        const int abnormal = int(parts.size()) - normal;
        if (!parts.isEmpty())
            rows.append(
                rowOf(facility, parts, {FacilityTexts::abnormal(abnormal), FacilityTexts::normal(normal)}));
        allNormal += normal;
        allAbnormal += abnormal;
    }
    return {rows, {FacilityTexts::abnormal(allAbnormal), FacilityTexts::normal(allNormal)}};
}

void MaintenanceViews::openDone(const DB_Facility_Group &group, const Read &read)
{
    ItemView::open({.Title = "[[已養護項目]]",
                    .Name = group.name,
                    .Read = [read] { return doneOf(read()); },
                    .Button = "養護_項目_已盤_轉發",
                    .ButtonText = "[[轉發]]",
                    .OnClick =
                        [group](const Rows &rows) {
                            Form::open<ForwardForm>(Findings(group, Ticks::Chosen<Item>(rows)));
                        }});
}
