// Runs the test with the name given by the first argument. The other arguments are passed on to the test.
#include "DeviceClock.h"
#include "precompiled.h"

#include <QtTest/private/qtestlog_p.h>

static std::map<std::string, TestProgram::Main> &programs()
{
    static std::map<std::string, TestProgram::Main> all;
    return all;
}

TestProgram::TestProgram(const char *name, Main main) { programs().emplace(name, main); }

int exitCode(int failures)
{
    if (failures > 0)
        return 1;
    // If no function has run, at most initTestCase() and cleanupTestCase() have passed.
    const bool isSkipped = QTestLog::skipCount() > 0 && QTestLog::passCount() <= 2;
    return isSkipped ? 77 : 0; // ctest then reports the test as skipped
}

// Replace the functions of the C library, also for SQLite. Flushing files only protects against power
// failures, but some tests would spend most of their time waiting for the disk. DiskErrors.cpp replaces them,
// too.
extern "C" [[gnu::weak]] int fsync(int) { return 0; }
extern "C" [[gnu::weak]] int fdatasync(int) { return 0; }

extern time_t *deviceClockAhead;
time_t &DeviceClock::ahead = *deviceClockAhead;
static const time_t aheadAtStart = *deviceClockAhead;

void DeviceClock::set(const DateTime &time)
{
    ahead += time.toQDateTime().toSecsSinceEpoch() - DateTime::now().toQDateTime().toSecsSinceEpoch();
}

void DeviceClock::reset() { ahead = aheadAtStart; }

int main(int argc, char **argv)
{
    // After a crash, QtTest names the signal and the test function. By default it would also start a
    // debugger, but fork() waits forever if the crash happened inside malloc().
    qputenv("QTEST_DISABLE_STACK_DUMP", "1");
    // By default, QtTest aborts functions after five minutes, which long ones need on a busy machine.
    qputenv("QTEST_FUNCTION_TIMEOUT", "1200000");
    if (const auto program = programs().find(argc > 1 ? argv[1] : ""); program != programs().end())
        return program->second(argc - 1, argv + 1);
    std::puts("Name one of these tests:");
    for (const auto &[name, main] : programs())
        std::puts(name.c_str());
    return 1;
}
