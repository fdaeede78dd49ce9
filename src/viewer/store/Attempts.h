#pragma once

#include "platform/net/Retries.h"

// Decides about retries of a request to the component library. Requests of a download survive a lost
// connection, as in a lift: they wait with growing pauses until the library responds again.
class Attempts {
public:
    static inline double LongestPause = 60; // seconds
    // False when a request starts to wait for the connection, true when none does any more.
    static inline Event<bool> OnLine;

    Attempts(int resends, bool waitsForLine);

    // True if the request should be repeated after this response. Signs in again if the library refused it.
    TaskOf<bool> another(HttpReplyPtr last);

private:
    TaskOf<bool> lineReturns();

    static inline int s_waiting = 0;

    int m_resends;
    Retries m_retries;
    const bool m_waitsForLine;
    int m_signedIn; // number of sign-ins before the request was sent
    bool m_wasRefused = false;
    int m_losses = 0; // how often this request lost the connection; limited
    double m_pause = std::min(1., LongestPause);
};
