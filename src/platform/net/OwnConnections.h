#pragma once

#include <QtGlobal>

// The network connections of this process. Works on Linux only, where /proc/self/fd lists them.
class OwnConnections {
public:
    // Sends what is written to them at once. By default, the system holds a small packet back until the other
    // side has acknowledged the previous one. After a TLS handshake, a request would wait for a round trip.
    static void sendAtOnce();

    // What this app has written to its connections and the other side hasn't acknowledged yet.
    static qint64 unsentTo(int port); // for all addresses
    // What the other side has acknowledged on open connections, except for those with small requests.
    static qint64 deliveredTo(int port);

    // True while something large is being sent and the other side still acknowledges it.
    static bool areSending();

    // True if one of them uses an address that this device no longer has, for example because the user has
    // left the Wi-Fi.
    static bool areLost();

    // Shuts down such connections if there is another way to the same server. The system would keep them for
    // minutes.
    static void closeLost();
};
