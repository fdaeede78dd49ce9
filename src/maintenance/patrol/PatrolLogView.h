#pragma once

#include <functional>
#include <memory>

class QString;
struct DB_Facility;
struct DB_Patrol_Check_Log;

// The view with the result of a patrol for a facility.
class PatrolLogView {
public:
    static void open(const QString &Title, const std::shared_ptr<DB_Facility> &F,
                     const std::shared_ptr<DB_Patrol_Check_Log> &M,
                     const std::function<void()> &OnClick_BackBTN); // may be empty
};
