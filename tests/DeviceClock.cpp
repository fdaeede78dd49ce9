// A library that replaces the system's clock. Tests are linked with it, and programs that they start can
// preload it. They all share one date. It doesn't use Qt, because the processes of the web engine load it,
// too.
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <fcntl.h>
#include <sys/mman.h>
#include <sys/syscall.h>
#include <sys/time.h>
#include <unistd.h>

static time_t systemTime = 0;
time_t *deviceClockAhead = &systemTime; // DeviceClock::ahead

static int readClock(clockid_t clock, timespec *time)
{
    const int result = int(syscall(SYS_clock_gettime, clock, time));
    if (clock == CLOCK_REALTIME || clock == CLOCK_REALTIME_COARSE)
        time->tv_sec += *deviceClockAhead;
    return result;
}

extern "C" {

int clock_gettime(clockid_t clock, timespec *time) noexcept { return readClock(clock, time); }

time_t time(time_t *seconds) noexcept
{
    timespec now;
    readClock(CLOCK_REALTIME, &now);
    if (seconds)
        *seconds = now.tv_sec;
    return now.tv_sec;
}

int gettimeofday(timeval *time, void *) noexcept
{
    timespec now;
    readClock(CLOCK_REALTIME, &now);
    *time = {now.tv_sec, now.tv_nsec / 1000};
    return 0;
}
}

// The first program creates the shared memory, and passes its path on to those that it starts.
[[gnu::constructor]] static void share()
{
    const char *shared = getenv("DEVICE_CLOCK");
    const int file = shared ? open(shared, O_RDWR | O_CLOEXEC) : memfd_create("DeviceClock", 0);
    if (shared && file < 0)
        return; // in the sandbox of the web engine, whose pages then have the system's date
    if (!shared && ftruncate(file, sizeof(time_t)) != 0)
        abort();
    void *memory = mmap(nullptr, sizeof(time_t), PROT_READ | PROT_WRITE, MAP_SHARED, file, 0);
    if (memory == MAP_FAILED)
        abort();
    deviceClockAhead = static_cast<time_t *>(memory);
    if (shared)
        return;
    char path[64];
    snprintf(path, sizeof path, "/proc/%d/fd/%d", getpid(), file);
    setenv("DEVICE_CLOCK", path, 1);
    if (const char *ahead = getenv("AHEAD"))
        *deviceClockAhead = atol(ahead);

    // The day shouldn't end during a test. Tests that need a midnight set the clock.
    const time_t now = time(nullptr), soon = now + 1800;
    tm today, then;
    if (localtime_r(&now, &today)->tm_mday != localtime_r(&soon, &then)->tm_mday)
        *deviceClockAhead += soon - now;
}
