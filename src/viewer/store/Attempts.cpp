/*
 * Decides after a reply whether its request is sent again. another() signs in anew after a
 * refusal, leaves other failures to m_retries within the limit of m_resends, and hands a lost
 * connection to lineReturns() if the request may wait. s_waiting is shared by all instances, so
 * OnLine is raised only when the first one starts to wait and when the last one stops.
 */
#include "viewer/store/Attempts.h"

#include "viewer/store/ModelServer.h"

Attempts::Attempts(int resends, bool waitsForLine)
    : m_resends(resends), m_waitsForLine(waitsForLine), m_signedIn(ModelServer::signIns())
{}

TaskOf<bool> Attempts::another(HttpReplyPtr last)
{
    const bool isRefused = last->state() == HttpReply::Finished && ModelServer::refuses(*last);
    // A second refusal ends the attempts, unless the line was lost in between, since lineReturns()
    // resets the flag.
    if (isRefused && std::exchange(m_wasRefused, true))
        co_return false;
    bool isLost = last->state() != HttpReply::Finished && last->state() != HttpReply::Aborted;
    if (isRefused)
        isLost = !co_await ModelServer::signIn(m_signedIn);
    bool goesOn = !isLost;
    if (isLost && m_waitsForLine)
        goesOn = co_await lineReturns();
    else if (!isRefused)
        goesOn = m_resends-- > 0 && co_await m_retries.another(last);
    m_signedIn = ModelServer::signIns();
    co_return goesOn;
}

TaskOf<bool> Attempts::lineReturns()
{
    constexpr int mostLosses = 10;
    const struct Waiting {
        Waiting()
        {
            if (++s_waiting == 1)
                OnLine.raise(false);
        }
        ~Waiting()
        {
            if (--s_waiting == 0)
                OnLine.raise(true);
        }
    } waiting;
    do {
        co_await seconds(m_pause);
        // With the default limit the pauses are 1, 2, 4, 8, 16, 32 and then 60 seconds. They
        // continue from there at the next loss.
        m_pause = std::min(2 * m_pause, LongestPause);
    } while (!co_await ModelServer::signIn(m_signedIn));
    m_wasRefused = false;
    // The tenth loss returns false, even though the line is back.
    co_return ++m_losses < mostLosses;
}
