#pragma once

#include "storage/queries/db_inter.h"
#include "storage/views/OverviewState.h"

#include <set>

struct DB_Rsc_Works;
struct DB_Rsc_Works_Date;
struct DB_Rsc_Works_Report;

// Works for a repair report, with the workers, the planned days and the daily journal.
class inter_DB_Rsc_Journal {
public:
    template<class Record> using List = db_inter::List<Record>;

    static List<inter_DB_Rsc_Journal> GetByRscId(int ID, OverviewState Overview);
    static std::shared_ptr<inter_DB_Rsc_Journal> GetById(int ID); // null if there are none

    // The schedule of a user: the ids of their works, all planned days, and the works of one day.
    static QList<int> GetUserWorks(const QString &username);
    static std::set<DateTime> GetWorksDateAvailable(const QList<int> &WorkIDs); // each at midnight
    static List<DB_Rsc_Works_Date> GetDay_RscWorksDate(const QList<int> &WorkIDs, const DateTime &dateTime);

    explicit inter_DB_Rsc_Journal(std::shared_ptr<DB_Rsc_Works> dB_Rsc_Works);

    std::shared_ptr<DB_Rsc_Works> dB_Rsc_Works;

    List<DB_Rsc_Works_Date> &Works_Date();
    List<DB_Rsc_Works_Report> &Works_Report(); // including unsent ones
    void Reload() { m_Works_Report.reset(); }

    // The journal of this day, or a new one that isn't saved yet. If there are several, one that was written
    // on this device takes priority, and then one with content.
    std::shared_ptr<DB_Rsc_Works_Report> AddNewReportOrEdit(const DateTime &date);

private:
    std::optional<List<DB_Rsc_Works_Date>> m_Works_Date;
    std::optional<List<DB_Rsc_Works_Report>> m_Works_Report;
};
