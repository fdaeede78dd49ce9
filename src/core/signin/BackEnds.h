#pragma once

#include "platform/time/Task.h"

#include <functional>

// Signs in at the company's servers, which use cookies, and stores the data for the user's work that they
// return.
class BackEnds {
public:
    using Finish = std::function<void(bool success)>;

    struct Responses {
        bool all;        // each request got a response, which may be a refusal
        bool ofBackEnds; // both have refused the user, or their communities there are known
    };
    // Signs in at the back ends of both modules, and fetches the residents and users of the current
    // community. At a sign-in, also fetches the residents of all others that have none on this device.
    enum ResidentsMode { NoResidents = 0, OfCommunity = 1, OfAll = 2 };
    static TaskOf<Responses> LoginRSC(Finish onFinish, ResidentsMode fetchInhList);
    static TaskOf<bool> LoginClib(); // signs in at the component library
};
