#include "maintenance/findings/Findings.h"

#include "storage/database/Database.h"
#include "storage/queries/Facility_Pair_Maintenance.h"
#include "storage/queries/Facility_Pair_Patrol.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Patrol_Check.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"

Findings::Findings(const DB_Facility_Group &Group,
                   const QList<std::shared_ptr<Facility_Pair_Maintenance>> &ticked)
    : group(Group), isPatrol(false)
{
    for (const auto &item : ticked) {
        add(*item->Facility);
        records.append(item->Maintenance_Record_ThisMonth()->seq);
    }
}

Findings::Findings(const DB_Facility_Group &Group, const QList<std::shared_ptr<Facility_Pair_Patrol>> &ticked)
    : group(Group), isPatrol(true)
{
    const Open open;
    for (const auto &check : ticked) {
        add(*check->Facility);
        plan = check->Patrol_Schedule->item_name; // the same for all
        for (const auto &log : check->Patrol_Records) {
            if (open.contains(*log))
                logs.append(log->id);
        }
    }
}

void Findings::add(const DB_Facility &facility)
{
    if (!facilities.contains(facility.seq))
        facilities.append(facility.seq);
    if (!names.contains(facility.name))
        names.append(facility.name);
}

Findings::Open::Open()
{
    for (const auto &report :
         DB_TableBase_rsc::I()->GetNewDataItems<DB_Rsc_Post_NewPost>(Database::Everybody)) {
        for (const QString &log : report->list_ids())
            m_reported.insert(log);
    }
}

bool Findings::Open::contains(const DB_Patrol_Check_Log &log) const
{
    return log.status == -1 && log.repair_status == 0 && !m_reported.contains(log.id);
}
