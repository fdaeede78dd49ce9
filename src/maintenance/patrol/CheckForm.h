#pragma once

#include "capture/forms/FormPhotos.h"
#include "maintenance/patrol/PatrolQuestion.h"
#include "platform/data/DateTime.h"
#include "shell/forms/StateRows.h"

struct DB_Facility_Group;
struct DB_Patrol_Check_Log;
struct Facility_Pair_Patrol;

// The form in which a facility is checked on patrol.
class CheckForm : public std::enable_shared_from_this<CheckForm> {
public:
    using Check = std::shared_ptr<Facility_Pair_Patrol>;

    // Above the shown page. `OnSaved` is called before the home scene is loaded anew.
    static void open(const DB_Facility_Group &Group, const Check &check, const DateTime &yyyyMMdd,
                     const std::function<void()> &OnSaved);

private:
    CheckForm(const Check &check, const DateTime &yyyyMMdd, const std::function<void()> &OnSaved);
    void build(const DB_Facility_Group &Group);
    void addFacility(SubPage &page, const DB_Facility_Group &Group) const;
    void addPhotos(SubPage &page);
    void addFiles(SubPage &page) const;

    void send();
    std::shared_ptr<DB_Patrol_Check_Log> openLog() const; // null if somebody did this check meanwhile
    void fill(DB_Patrol_Check_Log &log) const;

    const Check m_check;
    const DateTime m_day;
    const std::function<void()> m_onSaved;
    const QString m_log; // DB_Patrol_Check_Log::id
    QList<PatrolQuestion> m_questions;
    const std::shared_ptr<FormPhotos> m_photos = std::make_shared<FormPhotos>();
    std::optional<StateRows> m_state;
    bool m_isSent = false;
};
