#pragma once

// Marks the few components whose canvas stays above every raised one: the banner, the memory warning.
class StaysAbove {
public:
    virtual ~StaysAbove() = default;
};
