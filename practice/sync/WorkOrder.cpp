/*
 * Builds the rows for a contractor's work on a report: the mapping to the report, the works and a
 * day of work. Nothing is stored here. As works() sets no id and day() copies it into wid, the
 * works must have been given a key before their days are made.
 */
#include "practice/sync/WorkOrder.h"

#include "practice/Company.h"

DB_Rsc_Vendor_Mapping WorkOrder::mapping() const
{
    DB_Rsc_Vendor_Mapping mapping;
    mapping.rsc_id = report.id;
    mapping.ausername = agent;
    mapping.assigned_company_id = contractor;
    mapping.role = int(DB_Rsc_Post::p_typeEnum::設備商);
    return mapping;
}

DB_Rsc_Works WorkOrder::works() const
{
    DB_Rsc_Works works;
    works.comid = report.comid;
    works.rsc_id = report.id;
    works.belong = agent;
    works.assigned_company_id = contractor;
    works.role = int(DB_Rsc_Post::p_typeEnum::設備商);
    // From version 2 on, people are stored as accounts.
    if (contractor == ownCompany) {
        works.version = 2;
        works.leader = "chen.zhihao";
        works.workers = R"(["chen.zhihao","lin.shufen"])";
    } else if (company.member(agent.toStdString())) {
        // The agent is a known member and so has an account to store.
        works.version = 2;
        works.leader = agent;
        works.workers = "[\"" + agent + "\"]";
    } else {
        // Version 1 has a number as leader instead of an account: contractor 7 gives "107".
        works.version = 1;
        works.leader = QString::number(100 + contractor);
        works.workers = "[]";
    }
    return works;
}

DB_Rsc_Works_Date WorkOrder::day(const DB_Rsc_Works &works, const DateTime &date, int hour)
{
    DB_Rsc_Works_Date day;
    day.comid = works.comid;
    day.rsc_id = works.rsc_id;
    day.wid = works.id;
    day.belong = works.belong;
    day.assigned_company_id = works.assigned_company_id;
    day.role = works.role;
    day.date = date;
    // A day lasts three hours: with a date at midnight, hour 9 gives 09:00 to 12:00.
    day.start_time = date.addSeconds(hour * 3600);
    day.end_time = date.addSeconds((hour + 3) * 3600);
    return day;
}
