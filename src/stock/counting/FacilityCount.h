#pragma once

#include "stock/counting/CountForm.h"
#include "stock/counting/CountStates.h"
#include "storage/queries/DB_Facility_Group.h"
#include "storage/queries/db_inter.h"
#include "storage/records/DB_Maintenance_Record.h"

// What happens to the counts of facilities. Each is read anew before it changes, since colleagues change it
// too.
class FacilityCount {
public:
    using Record = std::shared_ptr<DB_Inventory_Check_Record>;

    static CountState StateOf(const DB_Inventory_Check_Record &record);

    // The form for some of a group.
    static void Open(const DB_Facility_Group &Group, const QList<Record> &CheckList);
    // The same for one that was counted already.
    static void OpenAgain(const DB_Facility &facility, const DB_Inventory_Check_Record &newest);

    // What is wrong can't be mended.
    static void Dispose(const Record &record);

    // What the form and a disposal do at their end.
    using Photos = QList<DB_Maintenance_Record::MainteanceImg>;
    static void Save(const QList<Record> &CheckList, const CountForm::Answers &answers, const Photos &photos);
    static void SaveDisposal(const Record &record);

private:
    static Record asItIs(const Record &record);
    static QList<Record> openOnes(const QList<Record> &records);
};
