#pragma once

#include <vector>

class Label;

// Texts that stand side by side have letters of one size, so large that a word of each has its room. A word
// that would need smaller letters than its label allows doesn't count: it breaks or ends with "…".
class Letters {
public:
    struct Place {
        Label *label;
        double width;
    };
    static void share(const std::vector<Place> &places);
};
