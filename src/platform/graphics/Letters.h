#pragma once

#include <vector>

class Label;

// Texts that stand side by side have letters of one size, so large that a word of each has its room.
class Letters {
public:
    struct Place {
        Label *label;
        double width;
    };
    // Words that would need less than `least` of it break or end with "…".
    static void share(const std::vector<Place> &places, double least);
};
