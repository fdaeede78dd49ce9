#pragma once

#include "platform/net/HttpReply.h"

// Decides whether a failed request is repeated. Create an object for each request. The caller limits the
// number of retries.
class Retries {
public:
    // False if a retry would be pointless: after a timeout, or if the form was too large. If the server was
    // busy, waits as long as it asks for, but gives up if that is too long for users. Also waits if the
    // server can't be reached, although an earlier attempt has reached it: it may be restarting.
    TaskOf<bool> another(HttpReplyPtr last);

private:
    double m_pause = 0; // seconds
    bool m_wasReached = false;
};
