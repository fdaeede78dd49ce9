/*
 * Holds the findings picked for a repair report as keys, not as records, so that they can be read
 * again later. The constructors take either maintenance records or patrol logs, and isPatrol tells
 * which of the two key lists is filled. Entry i of m_owners is the facility of entry i in that
 * list, and StillOpen depends on this order. Open decides for patrol logs whether a finding may
 * still be forwarded.
 */
#include "maintenance/findings/Findings.h"

#include "storage/database/Database.h"
#include "storage/queries/Facility_Pair_Maintenance.h"
#include "storage/queries/Facility_Pair_Patrol.h"
#include "storage/queries/db_inter.h"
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
        records.append(item->Result_ThisMonth()->seq);
        m_owners.append(item->Facility->seq);
    }
}

Findings::Findings(const DB_Facility_Group &Group, const QList<std::shared_ptr<Facility_Pair_Patrol>> &ticked)
    : group(Group), isPatrol(true)
{
    // Built once before the loop, because its constructor goes through the pending reports.
    const Open open;
    for (const auto &check : ticked) {
        add(*check->Facility);
        plan = check->Patrol_Schedule->item_name; // equal for all checks
        for (const auto &log : check->Patrol_Records) {
            if (!open.contains(*log))
                continue;
            logs.append(log->id);
            m_owners.append(check->Facility->seq);
        }
    }
}

Findings Findings::StillOpen() const
{
    const Open open;
    const auto nowRecords = db_inter::GetItemsByKey(&DB_Maintenance_Record::seq, records);
    const auto nowLogs = db_inter::GetItemsByKey(&DB_Patrol_Check_Log::id, logs);
    Findings still = *this;
    still.facilities.clear();
    still.records.clear();
    still.logs.clear();
    still.m_owners.clear();
    for (qsizetype i = 0; i < m_owners.size(); ++i) {
        // The list of the other kind is empty, so value(i) gives a default key there. The test
        // below looks at the result that isPatrol selects.
        const auto record = nowRecords.value(records.value(i));
        const auto log = nowLogs.value(logs.value(i));
        if (isPatrol ? !log || !open.contains(*log)
                     : !record || !record->isOpenFinding() || record->repair_state != 0)
            continue;
        if (isPatrol)
            still.logs.append(log->id);
        else
            still.records.append(record->seq);
        still.m_owners.append(m_owners[i]);
        // With owners 7, 7, 9 and the first finding gone, m_owners becomes 7, 9 and so do the
        // facilities. A facility drops out with its last finding.
        if (!still.facilities.contains(m_owners[i]))
            still.facilities.append(m_owners[i]);
    }
    return still;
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
    // CheckForm writes status -1 for an abnormal result, together with repair_status 0.
    return log.status == -1 && log.repair_status == 0 && !m_reported.contains(log.id);
}
