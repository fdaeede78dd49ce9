#pragma once

#include <vector>

class Label;

// Gives texts that are next to each other the same font size, small enough for the longest word of each. A
// word that would need a smaller size than its label allows is ignored: it is broken or ends with "…". So is
// a word that can be broken and would need less than the fraction `least` of the full size.
class Letters {
public:
    struct Place {
        Label *label;
        double width;
    };
    static void share(const std::vector<Place> &places, double least = 0);
};
