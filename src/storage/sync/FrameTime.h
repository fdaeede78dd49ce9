#pragma once

#include <chrono>

// Limits the time that database work may take in a frame.
class FrameTime {
public:
    bool isOver() const { return std::chrono::steady_clock::now() - m_begin > most; }
    bool isLong() const { return std::chrono::steady_clock::now() - m_begin > most / 5; }

private:
    static constexpr std::chrono::milliseconds most{35};
    std::chrono::steady_clock::time_point m_begin = std::chrono::steady_clock::now();
};
