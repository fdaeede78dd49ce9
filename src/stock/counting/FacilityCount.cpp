/*
 * Writes the results of counting facilities and the disposal of abnormal ones. Open shows the
 * form, whose answers reach Save together with the photos; Save first exchanges the selected
 * records for ones that are still open and then fills these in. Dispose passes a record to
 * SaveDisposal, which goes on only if the stored count is still abnormal. StateOf reduces the
 * stored enum to the four states on which these decisions rest.
 */
#include "stock/counting/FacilityCount.h"

#include "core/signin/OAuthController.h"
#include "shell/forms/Confirm.h"
#include "storage/outbox/WorkMessages.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Scrap.h"
#include "storage/records/DB_Inventory_Check.h"
#include "storage/records/DB_Inventory_Check_Record.h"

using State = DB_Inventory_Check_Record::equip_check_Enum;

// The form offers this list and answers with an index into it, while the record stores the text.
// Save and Open must therefore use the same list in the same order.
static const QStringList causes{"未核廢", "遺失", "借用", "破損", "其他"};

// Several stored values share a state: both abnormal values count as Abnormal, and sent for repair
// or disposed of both count as Settled. A value without a case ends up as Pending, like 待盤點.
CountState FacilityCount::StateOf(const DB_Inventory_Check_Record &record)
{
    switch (record.equip_check_box().Enum) {
    case State::盤點正常:
        return CountState::Normal;
    case State::盤點異常:
    case State::盤點異常_old:
        return CountState::Abnormal;
    case State::已送修繕:
    case State::已處分:
        return CountState::Settled;
    case State::待盤點:
        break;
    }
    return CountState::Pending;
}

// Falls back to the given record if no stored one has its seq, so the result is null only if
// `record` is.
FacilityCount::Record FacilityCount::asItIs(const Record &record)
{
    const Record now = DB_TableBase_rsc::I()->Find<DB_Inventory_Check_Record>("seq", record->seq);
    return now ? now : record;
}

// The open counts in which the result is saved. A facility that others have counted meanwhile gets another
// count. If there is already an open one, that is used, because it would stay open otherwise.
QList<FacilityCount::Record> FacilityCount::openOnes(const QList<Record> &records)
{
    using Count = DB_Inventory_Check_Record;
    // Both lookups are made once for the whole selection rather than once per record. Without a
    // stocktaking, `ofFacility` stays empty and no newer count is found below.
    const auto stored = db_inter::GetItemsByKey(&Count::seq, db_inter::KeysOf(records, &Count::seq));
    QHash<int, QList<Record>> ofFacility;
    if (const auto campaign = DB_Inventory_Check::Latest())
        ofFacility =
            db_inter::Get_Inventory_Check_Records(*campaign, db_inter::KeysOf(records, &Count::equip_seq));
    QList<Record> open;
    for (const Record &record : records) {
        const Record now = stored.value(record->seq, record);
        // take() also removes the facility's list, so a second record of the same facility can't
        // be given the same newest count. value(0) gives null if there is no list or it is empty.
        const Record newest = ofFacility.take(now->equip_seq).value(0);
        // The stored count is used as it is only if it is pending and has a UUID. For example, if
        // a colleague has meanwhile saved it as normal, the result goes to the facility's newest
        // count if that is pending, and otherwise to a new one from Again().
        if (StateOf(*now) == CountState::Pending && !now->UUID.isEmpty())
            open.append(now);
        else
            open.append(newest && StateOf(*newest) == CountState::Pending ? newest : now->Again());
    }
    return open;
}

void FacilityCount::Save(const QList<Record> &CheckList, const CountForm::Answers &answers,
                         const Photos &photos)
{
    for (const Record &record : openOnes(CheckList)) {
        record->Set_equip_check_box(answers.IsNormal ? State::盤點正常 : State::盤點異常);
        // A normal result clears cause and remark, so that text typed before the user switched to
        // normal isn't saved. For an abnormal one, Cause must be a valid index: 3 stores 破損.
        record->odd = answers.IsNormal ? "" : causes.at(answers.Cause);
        record->remark = answers.IsNormal ? "" : answers.Remark;
        record->e_date = DateTime::now();
        record->e_user = OAuthController::AutoGetUserFullName();
        record->AddPics(photos);
        db_inter::Save(*record);
    }
}

void FacilityCount::Open(const DB_Facility_Group &Group, const QList<Record> &CheckList)
{
    // Shared by the form, which fills it, and the save function, which reads it only when the
    // answers are saved. Photos added after this call are thus included.
    const auto photos = std::make_shared<FormPhotos>();
    Form::open<CountForm>(
        CountForm::Arguments{.Head = {{"[[設備名稱]]", Group.name},
                                      {"[[盤點數量]]", QString::number(CheckList.size())},
                                      {"[[系統類別]]", Group.Get_Class_Sysname().join('/')}},
                             .Causes = causes,
                             .AsksForStaff = false,
                             .Photos = photos,
                             .Database = DB_TableBase_rsc::I(),
                             .Tables = {&recordType<DB_Facility>(), &recordType<DB_Inventory_Check_Record>(),
                                        &recordType<DB_Inventory_Check_Pic>()},
                             .Save = [=](const CountForm::Answers &answers) {
                                 Save(CheckList, answers, photos->As<DB_Maintenance_Record::MainteanceImg>());
                             }});
}

void FacilityCount::OpenAgain(const DB_Facility &facility, const DB_Inventory_Check_Record &newest)
{
    // The group is made up from the one facility, so the form shows a quantity of 1.
    Open({facility.name, facility._class, facility.sysname}, {newest.Again()});
}

void FacilityCount::Dispose(const Record &record)
{
    Confirm::Run({.Database = DB_TableBase_rsc::I(),
                  .Save = [record] { SaveDisposal(record); },
                  .Tables = {&recordType<DB_Facility>(), &recordType<DB_Inventory_Check_Record>(),
                             &recordType<DB_Inventory_Check_Pic>(), &recordType<DB_Facility_Scrap>()}});
}

void FacilityCount::SaveDisposal(const Record &record)
{
    // The caller's record may be as old as the page that showed it, so the checks and the changes
    // use the stored one.
    const Record count = asItIs(record);
    const auto facility = db_inter::Find_Facilities_ByID(count->equip_seq).value(0);
    if (!facility || StateOf(*count) != CountState::Abnormal) // deleted, or the state has changed meanwhile
        return WorkMessages::show(count->Overtaken(facility ? count.get() : nullptr, *DB_TableBase_rsc::I()));
    // Joins cause and remark, such as "破損, leg broken". The facility and the scrap record get the
    // same text.
    const QString reason = count->odd + ", " + count->remark;
    // Captures by reference, so it must run before this function returns. It is handed to SaveStep
    // below along with the count.
    const auto others = [&] {
        facility->t_method = reason;
        db_inter::Save(*facility);

        DB_Facility_Scrap scrap;
        scrap.c_date = DateTime::now();
        scrap.e_user = OAuthController::User().account;
        scrap.comid = facility->comid;
        scrap.eq_seq = facility->seq;
        scrap.eq_name = facility->name;
        scrap.eq_class = db_inter::Find_Eq_Category_Name(facility->_class);
        scrap.eq_system = db_inter::Find_Eq_Category_Name(facility->sysname);
        scrap.eq_spec = facility->spec;
        scrap.t_method = reason;
        db_inter::Save(scrap);
    };
    // Must come after the check for Abnormal above, because it replaces the state which that check
    // reads.
    count->Set_equip_check_box(State::已處分);
    count->e_date = DateTime::now();
    count->e_user = OAuthController::AutoGetUserFullName();
    db_inter::SaveStep(*count, others);
}
