#pragma once

#include <QString>

#include <functional>

class QObject;
class QUrl;

// Looks up the addresses of servers before Qt needs them. Qt alone would use an address for a minute,
// although the device may have entered another network, and would wait for pending lookups when the app ends.
class HostNames {
public:
    using Then = std::function<void(const QString &error)>;

    // Calls `then` once Qt knows the current address of this server, or with the reason why there is none.
    // Doesn't call it if `context` has been destroyed.
    static void find(const QUrl &server, QObject *context, Then then);
    // A server has just responded, so the device is still in the same network.
    static void noteProgress();
};
