/*
 * Describes disturbances as plain data: each entry pairs a short key with a sentence about it. The
 * table performs nothing itself.
 */
#pragma once

// The events that can happen while the user works and synchronises.
struct Interference {
    // Both pointers refer to string literals in the table below, so copies of an entry stay valid.
    const char *name;
    const char *what;
};

// The length follows from the list, so a new entry needs no count. With inline, all files that
// include this share one array.
inline constexpr Interference interferences[]{
    {"offline", "A colleague edits rows and adds photos while the device is offline."},
    {"edits", "A colleague edits other columns of the same rows between any two requests."},
    {"photos", "A colleague adds photos to the same rows between any two requests."},
    {"late", "Requests of colleagues travel for up to 25 seconds, and overwrite the user's work."},
    {"full", "A colleague takes all photo places of a line."},
    {"removals", "A colleague removes rows."},
    {"marks", "A colleague marks rows as deleted."},
    {"parents", "A colleague removes or marks the report to which lines, journals and replies belong."},
    {"steps", "A colleague performs a step first, or deletes its record."},
    {"twins", "A colleague adds the same facility to a report, or the journal of the same day."},
    {"stock", "A colleague books the same consumables."},
    {"switches", "The user changes community, module or account while requests are pending."},
};
