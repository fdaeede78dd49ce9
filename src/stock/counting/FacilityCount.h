#pragma once

#include "stock/counting/CountForm.h"
#include "stock/counting/CountStates.h"
#include "storage/queries/DB_Facility_Group.h"
#include "storage/queries/db_inter.h"
#include "storage/records/DB_Maintenance_Record.h"

// Changes the counts of facilities. Records are read again before each change, since others may have changed
// them.
class FacilityCount {
public:
    using Record = std::shared_ptr<DB_Inventory_Check_Record>;

    static CountState StateOf(const DB_Inventory_Check_Record &record);

    // Opens the form for the selected members of a group.
    static void Open(const DB_Facility_Group &Group, const QList<Record> &CheckList);
    // Opens the form for a facility that has already been counted.
    static void OpenAgain(const DB_Facility &facility, const DB_Inventory_Check_Record &newest);

    // Records that an abnormal facility is disposed of, because it can't be repaired.
    static void Dispose(const Record &record);

    // Save the result of the form, or the disposal.
    using Photos = QList<DB_Maintenance_Record::MainteanceImg>;
    static void Save(const QList<Record> &CheckList, const CountForm::Answers &answers, const Photos &photos);
    static void SaveDisposal(const Record &record);

private:
    static Record asItIs(const Record &record);
    static QList<Record> openOnes(const QList<Record> &records);
};
