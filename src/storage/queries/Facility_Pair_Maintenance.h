#pragma once

#include "storage/queries/DateTime2.h"

#include <memory>

struct DB_Facility;
struct DB_Maintenance_Record;
struct DB_Maintenance_Schedule;

// A facility with one of its maintenance schedules, and what was done. Pages may change the period and the
// list.
struct Facility_Pair_Maintenance {
    std::shared_ptr<DB_Facility> Facility;
    DateTime2 _yyyyMM; // the period that is being worked
    std::shared_ptr<DB_Maintenance_Schedule> Maintenance_Schedule;
    QList<std::shared_ptr<DB_Maintenance_Record>> Maintenance_Records; // of all time, oldest first

    // The newest record, or the newest of the period; null if there is none.
    std::shared_ptr<DB_Maintenance_Record> Newest_Maintenance_Record() const;
    std::shared_ptr<DB_Maintenance_Record> Maintenance_Record_ThisMonth() const;
    // What the period is told by. Colleagues may record one item twice: what is wrong and not repaired yet
    // counts before any later 正常.
    std::shared_ptr<DB_Maintenance_Record> Result_ThisMonth() const;
    bool HaveRecord() const { return !Maintenance_Records.isEmpty(); }
    bool HaveRecord_ThisMonth() const { return Maintenance_Record_ThisMonth() != nullptr; }
    bool isGood() const;
    bool isGood_ThisMonth() const; // by that result

    // What the form edits: the record of the period, or a new one that isn't saved yet.
    std::shared_ptr<DB_Maintenance_Record> Get_Editable_Maintenance_Record() const;

    int Select_Maintenance_Month() const;    // of the period, in which the schedule is due
    QString Select_Maintenance_Span() const; // "每季", translated

private:
    bool isOfPeriod(const DateTime &date) const;
};
