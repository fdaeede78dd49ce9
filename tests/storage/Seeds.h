#pragma once

#include "core/tools/Debug2.h"
#include "platform/Types.h"
#include "platform/tree/Stage.h"
#include "storage/SignInListener.h"

#include <QCommandLineParser>

#include <cstdio>
#include <functional>

// The options with which a simulation is repeated.
inline QList<QCommandLineOption> seedOptions(int seeds, int first = 1)
{
#if __has_feature(address_sanitizer)
    seeds = std::max(1, seeds / 4); // enough to find memory errors
#endif
    return {{"seeds", "Number of runs.", "N", QString::number(seeds)},
            {"first", "Seed of the first run.", "N", QString::number(first)}};
}

// Runs a simulation with each seed. It returns what went wrong. Returns the exit code of the program.
inline int runSeeds(const QCommandLineParser &options, const std::function<QStringList(int seed)> &simulate)
{
    Debug2::DebugEnabled = false;
    registerPlatformTypes();
    listenToSignIn();
    int failures = 0;
    const int first = options.value("first").toInt();
    for (int seed = first; seed < first + options.value("seeds").toInt(); ++seed) {
        const QStringList wrong = simulate(seed);
        if (wrong.isEmpty())
            continue;
        ++failures;
        std::printf("Seed %d failed:\n%s\n", seed, qUtf8Printable(wrong.mid(0, 10).join('\n')));
        std::fflush(stdout);
    }
    Stage::close();
    return failures ? 1 : 0;
}
