#pragma once

#include <QString>

class Task;

namespace Tovrin {

// Checks whether the internet can be reached. The first call starts a periodic probe that runs until the app
// quits.
class ServerStatus {
public:
    static QString Address;                     // responds whenever the internet can be reached
    static constexpr double maxTime = 2;        // timeout in seconds
    static constexpr double checkInterval = 60; // seconds between probes

    static bool InternetAvailable();
    static void setInternetAvailable(bool available) { s_available = available; }

private:
    static Task probe();

    static inline bool s_available = false;
    static inline bool s_started = false;
};

} // namespace Tovrin
