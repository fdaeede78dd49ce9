#pragma once

#include "capture/forms/FormPhotos.h"
#include "maintenance/patrol/PatrolQuestion.h"
#include "shell/forms/StateRows.h"
#include "storage/queries/DB_Facility_Group.h"

struct DB_Patrol_Check_Log;
struct Facility_Pair_Patrol;

// The form for the check of a facility on patrol.
class CheckForm : public Form {
public:
    using Check = std::shared_ptr<Facility_Pair_Patrol>;

    CheckForm(const DB_Facility_Group &Group, const Check &check, const DateTime &yyyyMMdd);

private:
    void fill(SubPage &page) override;
    void addPhotos(SubPage &page);
    void addFiles(SubPage &page) const;

    void save() override;
    // The record of this round, or of another open one if a colleague has completed this one. Null if none is
    // open.
    std::shared_ptr<DB_Patrol_Check_Log> openLog() const;
    void write(DB_Patrol_Check_Log &log) const;

    const DB_Facility_Group m_group;
    const Check m_check;
    const DateTime m_day;
    const QString m_log; // DB_Patrol_Check_Log::id
    QList<PatrolQuestion> m_questions;
    const std::shared_ptr<FormPhotos> m_photos = std::make_shared<FormPhotos>();
    std::optional<StateRows> m_state;
};
