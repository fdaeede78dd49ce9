#include "planned/core/ServerStatus.h"

#include "core/tools/TaskHost.h"
#include "planned/core/Ping.h"
#include "platform/time/Clock.h"

namespace Tovrin {

QString ServerStatus::Address = CARETAKER_PROBE_ADDRESS;

bool ServerStatus::InternetAvailable()
{
    if (!std::exchange(s_started, true))
        TaskHost::Instance()->start(probe());
    return s_available;
}

Task ServerStatus::probe()
{
    for (;;) {
        const double next = Clock::now() + checkInterval;
        const Ping ping(Address);
        co_await ping.end(maxTime);
        s_available = ping.answered();
        co_await seconds(next - Clock::now());
    }
}

} // namespace Tovrin
