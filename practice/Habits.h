#pragma once

#include <string>

// How the company answers, for tests in the same process. What goes wrong on the way is a Fault.
struct Habits {
    int tokenSeconds = 3600;        // how long the next access tokens are good
    int tokenLength = 0;            // of the next codes and tokens, in characters, where it needs more
    bool keepsRefreshToken = false; // a renewal brings no new one, the old one stays good
    bool countsPages = true;        // the push server tells how many pages of messages there are
    std::string takesAllFor = {};   // the account that the repair back end answers for, whoever asks
};
