#pragma once

// What happens at the same moment as the user's work and its synchronisation. Each kind has a name by which
// it is switched on. Those that the app already stands are part of every run.
struct Interference {
    const char *name;
    const char *what;
    bool isHeld;
};

inline constexpr Interference interferences[]{
    {"offline", "A colleague edits rows and adds photos while the device is offline.", true},
    {"edits", "A colleague edits other columns of the same rows between any two requests.", false},
    {"photos", "A colleague adds photos to the same rows between any two requests.", false},
    {"removals", "A colleague removes rows.", false},
    {"marks", "A colleague marks rows as deleted.", false},
};
