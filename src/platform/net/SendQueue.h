#pragma once

#include <QtGlobal>

// What this app has written to its connections and the other side hasn't acknowledged yet. Works on Linux
// only, where /proc/self/fd lists the connections.
class SendQueue {
public:
    static qint64 bytesTo(int port); // for all addresses
};
