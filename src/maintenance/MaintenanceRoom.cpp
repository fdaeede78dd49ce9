/*
 * Puts the maintenance page into the region table and the functions that open schedules and patrol
 * logs into RecordViews. Plain assignments do this, so they replace whatever was entered there
 * before.
 */
#include "maintenance/MaintenanceRoom.h"

#include "maintenance/PageMaintenance.h"
#include "maintenance/patrol/PatrolLogView.h"
#include "maintenance/schedules/ScheduleView.h"
#include "shell/pages/RegionTable.h"
#include "shell/views/RecordViews.h"

void enterMaintenance()
{
    RegionTable::Entries[RegionEnum_all::養護巡檢] = RegionTable::EntryOf<PageMaintenance>();
    RecordViews::Maintenance = ScheduleView::open;
    RecordViews::Patrol = PatrolLogView::open;
}
