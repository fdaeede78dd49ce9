#pragma once

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <vector>

// The median time of a call in seconds.
template<class Call> double timed(Call &&call, int rounds = 7)
{
    std::vector<double> times;
    for (int round = 0; round < rounds; ++round) {
        const auto begin = std::chrono::steady_clock::now();
        call();
        times.push_back(std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count());
    }
    std::nth_element(times.begin(), times.begin() + rounds / 2, times.end());
    return times[size_t(rounds / 2)];
}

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
