#pragma once

#include "platform/data/DateTime.h"

#include <QList>

#include <memory>
#include <optional>

struct DB_Facility;
struct DB_Patrol_Check;
struct DB_Patrol_Check_Equip_Link;
struct DB_Patrol_Check_Form;
struct DB_Patrol_Check_Form_Content;
struct DB_Patrol_Check_Log;

// A facility in a patrol plan, with its results.
struct Facility_Pair_Patrol {
    std::shared_ptr<DB_Facility> Facility;
    std::optional<DateTime> _yyyyMMdd; // the day of the results
    std::shared_ptr<DB_Patrol_Check> Patrol_Schedule;
    std::shared_ptr<DB_Patrol_Check_Equip_Link> Patrol_Link;
    QList<std::shared_ptr<DB_Patrol_Check_Log>> Patrol_Records; // oldest first

    int Uncomplete() const { return count(0); }
    int Good() const { return count(1); }
    int Bad() const { return count(-1); }

    std::shared_ptr<DB_Patrol_Check_Log> Get_Editable_Patrol_Record() const; // the first open one, or null

    // The form to fill in (may be null) and its questions. Each call creates new questions without answers.
    std::shared_ptr<DB_Patrol_Check_Form> _Patrol_Check_Form() const;
    QList<std::shared_ptr<DB_Patrol_Check_Form_Content>> _Patrol_Check_Form_Contents() const;

private:
    int count(int status) const;
};
