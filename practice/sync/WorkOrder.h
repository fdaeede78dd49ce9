#pragma once

#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "storage/records/DB_Rsc_Works.h"
#include "storage/records/DB_Rsc_Works_Date.h"

class Company;

// The rows of a company's work on a repair report, not stored yet.
struct WorkOrder {
    static constexpr int ownCompany = 3;
    static constexpr auto ownAgent = "qingyan.works";

    const Company &company;
    const DB_Rsc_Post &report;
    int contractor;
    QString agent;

    DB_Rsc_Vendor_Mapping mapping() const;
    DB_Rsc_Works works() const;
    static DB_Rsc_Works_Date day(const DB_Rsc_Works &works, const DateTime &date, int hour);
};
