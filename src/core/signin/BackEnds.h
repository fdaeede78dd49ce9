#pragma once

#include "platform/time/Task.h"

#include <functional>

// Signs in at the company's servers, which use cookies, and stores the data for the user's work that they
// return.
class BackEnds {
public:
    using Finish = std::function<void(bool success)>;

    // Signs in at the back ends of both modules, and fetches the residents and users of the current community
    // or, at a sign-in, the residents of all. False if a request got no response; a refusal returns true.
    enum ResidentsMode { NoResidents = 0, OfCommunity = 1, OfAll = 2 };
    static TaskOf<bool> LoginRSC(Finish onFinish, ResidentsMode fetchInhList);
    static TaskOf<bool> LoginClib(); // signs in at the component library
};
