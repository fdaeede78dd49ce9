#pragma once

#include <functional>
#include <memory>

class QString;
struct Facility_Pair_Maintenance;

// The view of a facility's maintenance schedule, with the work done in the period and the people responsible.
class ScheduleView {
public:
    static void open(const QString &Title, const std::shared_ptr<Facility_Pair_Maintenance> &M,
                     const std::function<void()> &OnClick_BackBTN); // may be empty
};
