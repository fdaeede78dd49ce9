#pragma once

#include "storage/queries/DateTime2.h"

#include <memory>

struct DB_Facility;
struct DB_Maintenance_Record;
struct DB_Maintenance_Schedule;

// A facility with one of its maintenance schedules and the records for it. Pages may change the period and
// the list of records.
struct Facility_Pair_Maintenance {
    std::shared_ptr<DB_Facility> Facility;
    DateTime2 _yyyyMM; // the current period
    std::shared_ptr<DB_Maintenance_Schedule> Maintenance_Schedule;
    QList<std::shared_ptr<DB_Maintenance_Record>> Maintenance_Records; // of all time, oldest first

    bool isOfPeriod(const DateTime &date) const;

    // The newest record, or the newest of the period; null if there is none.
    std::shared_ptr<DB_Maintenance_Record> Newest_Maintenance_Record() const;
    std::shared_ptr<DB_Maintenance_Record> Maintenance_Record_ThisMonth() const;
    // The record that decides the result of the period. If there are several, an unrepaired fault takes
    // precedence over a later 正常.
    std::shared_ptr<DB_Maintenance_Record> Result_ThisMonth() const;
    bool HaveRecord() const { return !Maintenance_Records.isEmpty(); }
    bool HaveRecord_ThisMonth() const { return Maintenance_Record_ThisMonth() != nullptr; }
    bool isGood() const;
    bool isGood_ThisMonth() const; // according to Result_ThisMonth()

    // The record for the form: that of the period, or a new one that isn't saved yet. If the month has
    // ended since the user started the work, a new record is dated `started`.
    std::shared_ptr<DB_Maintenance_Record>
    Get_Editable_Maintenance_Record(const DateTime &started = {}) const;

    int Select_Maintenance_Month() const;    // the month of the period in which it is due
    QString Select_Maintenance_Span() const; // "每季", translated
};
