/*
 * Draws repeatable random numbers: equal seeds and the same order of calls give equal results.
 */
#pragma once

#include <random>

class Dice {
public:
    explicit Dice(int seed) : m_random(unsigned(seed)) {}
    int roll(int sides) { return int(m_random() % unsigned(sides)); }
    template<class List> const auto &pick(const List &list) { return list[roll(int(std::size(list)))]; }

private:
    std::mt19937 m_random;
};
