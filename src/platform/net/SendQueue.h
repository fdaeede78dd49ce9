#pragma once

#include <QtGlobal>

// What this app has sent and the other side hasn't received yet: it waits in the system.
class SendQueue {
public:
    static qint64 bytesTo(int port); // at whatever address
};
