#pragma once

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <vector>

constexpr int skipped = 77; // the exit code of a benchmark that can't run on this system

inline double median(std::vector<double> times)
{
    const auto middle = times.begin() + std::ptrdiff_t(times.size() / 2);
    std::nth_element(times.begin(), middle, times.end());
    return *middle;
}

// The median time of a call in seconds.
template<class Call> double timed(Call &&call, int rounds = 7)
{
    std::vector<double> times;
    for (int round = 0; round < rounds; ++round) {
        const auto begin = std::chrono::steady_clock::now();
        call();
        times.push_back(std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count());
    }
    return median(times);
}

// The median times of two calls in seconds. They are measured alternately, so that a machine that becomes
// slower affects both.
struct Alternating {
    double plain, ours;

    template<class Plain, class Ours> Alternating(int rounds, Plain &&runPlain, Ours &&runOurs)
    {
        std::vector<double> plainTimes, ourTimes;
        for (int round = 0; round < rounds; ++round) {
            plainTimes.push_back(timed(runPlain, 1));
            ourTimes.push_back(timed(runOurs, 1));
        }
        plain = median(plainTimes);
        ours = median(ourTimes);
    }
};

// The shortest times in seconds. Both are measured alternately, because other programs may disturb them.
struct Quickest {
    double plain = 1e9, ours = 1e9;

    template<class Plain, class Ours> Quickest(int rounds, Plain &&timePlain, Ours &&timeOurs)
    {
        for (int round = 0; round < rounds; ++round) {
            plain = std::min(plain, timePlain());
            ours = std::min(ours, timeOurs());
        }
    }
};

inline int report(const char *name, double ours, double plain, double limit)
{
    std::printf("%s: %.2f (at most %.1f; %.3g ms against %.3g ms)\n", name, ours / plain, limit, ours * 1e3,
                plain * 1e3);
    return ours / plain <= limit ? 0 : 1;
}
