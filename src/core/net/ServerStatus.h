#pragma once

#include <QString>

class Task;

namespace Tovrin {

// Whether the internet can be reached. The first question starts a probe that goes on as long as the app
// runs.
class ServerStatus {
public:
    static QString Address;                     // answers whenever the internet can be reached
    static constexpr double maxTime = 2;        // seconds until an answer counts as missing
    static constexpr double checkInterval = 60; // seconds from one probe to the next

    static bool InternetAvailable();
    static void setInternetAvailable(bool available) { s_available = available; }

private:
    static Task probe();

    static inline bool s_available = false;
    static inline bool s_started = false;
};

} // namespace Tovrin
