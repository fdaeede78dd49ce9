#pragma once

#include "platform/net/HttpReply.h"

// How often one thing is asked of the component library. What belongs to a download outlasts a lost line, as
// in a lift: it waits, longer each time, until the library answers again.
class Attempts {
public:
    static inline double LongestPause = 60; // seconds
    static inline Event<bool> OnLine;       // false once something waits for it, true when nothing does

    Attempts(int resends, bool waitsForLine);

    // Whether another one is worth it, after this answer. Signs in if the library refused.
    TaskOf<bool> another(HttpReplyPtr last);

private:
    TaskOf<bool> lineReturns();

    static inline int s_waiting = 0;

    int m_resends;
    const bool m_waitsForLine;
    int m_signedIn; // before it was sent
    bool m_wasRefused = false;
    int m_losses = 0; // though the library answered in between
    double m_pause = std::min(1., LongestPause);
};
