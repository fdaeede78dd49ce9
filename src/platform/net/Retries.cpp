/*
 * Tells from the last reply whether to repeat a request, and waits before it says yes if the
 * server is busy or has become unreachable. The server's own Retry-After takes precedence over the
 * growing pause kept in the object.
 */
#include "platform/net/Retries.h"

#include <QDateTime>
#include <QLocale>

// The seconds until the server wants to be asked again. Nullopt if it doesn't say so.
static std::optional<double> retryAfter(const HttpReply &reply)
{
    const QString text = reply.header("Retry-After").trimmed();
    bool isNumber = false;
    const double pause = text.toUInt(&isNumber);
    if (isNumber)
        return pause;
    const auto dateOf = [](const QString &text) {
        QDateTime time = QLocale::c().toDateTime(text.trimmed(), "ddd, dd MMM yyyy hh:mm:ss 'GMT'");
        // GMT is only literal text in the format, so without this line the time would count as
        // local.
        time.setTimeSpec(Qt::UTC);
        return time;
    };
    const QDateTime time = dateOf(text);
    if (!time.isValid())
        return {};
    const QDateTime sent = dateOf(reply.header("Date")); // the device's clock may be wrong
    return double((sent.isValid() ? sent : QDateTime::currentDateTimeUtc()).msecsTo(time)) / 1000;
}

TaskOf<bool> Retries::another(HttpReplyPtr last)
{
    constexpr double longest = 5;
    if (last->keptSilent() || last->wasTooLarge())
        co_return false;
    const bool isRestarting = m_wasReached && !last->reached();
    m_wasReached |= last->reached();
    if (last->wasBusy() || isRestarting) {
        // Without a Retry-After the pauses are 1, 2, 2 and so on. A requested pause of 5 seconds
        // is still waited for, one of 6 ends the retries.
        m_pause = std::min(m_pause + 1, 2.);
        const double pause = retryAfter(*last).value_or(m_pause);
        if (pause > longest)
            co_return false;
        co_await seconds(pause);
    }
    co_return true;
}
