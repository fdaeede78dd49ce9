#pragma once

// The events that can happen while the user works and synchronises. Each has a name to enable it. Those that
// the app handles (`isHeld`) are part of every run.
struct Interference {
    const char *name;
    const char *what;
    bool isHeld;
};

inline constexpr Interference interferences[]{
    {"offline", "A colleague edits rows and adds photos while the device is offline.", true},
    {"edits", "A colleague edits other columns of the same rows between any two requests.", true},
    {"photos", "A colleague adds photos to the same rows between any two requests.", true},
    {"stale", "A colleague's app sends a line or stock as it was before ours arrived, with a change.", true},
    {"full", "A colleague takes all photo places of a line.", true},
    {"removals", "A colleague removes rows.", false},
    {"marks", "A colleague marks rows as deleted.", false},
    {"parents", "A colleague removes or marks the report to which lines, journals and replies belong.",
     false},
    {"steps", "A colleague is quicker with a step, or deletes the record that it is for.", true},
    {"twins", "A colleague adds the same facility to a report, or the journal of the same day.", true},
    {"stock", "A colleague books the same consumables.", true},
    {"switches", "The user changes community, module or account while requests are pending.", true},
};
