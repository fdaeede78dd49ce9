#pragma once

#include "platform/data/DateTime.h"

// A break after which users want to find the lists of today, without filters: four hours, or half an hour if
// the lists are from an earlier day. Somebody on patrol can continue their round over midnight for an hour
// after each check. All times are in UTC.
class LongBreak {
public:
    static void startLists(); // the user sees the lists; no effect if they have seen them before
    static void forgetLists() { s_lists = {}; } // another user, module or community begins with new ones
    static void noteCheck() { s_check = DateTime::utcNow(); } // on patrol
    static bool end(); // true if a long break has ended. The lists are then those of today

private:
    static bool isOver();

    // When the user began with new lists. Saving a record also rebuilds the pages, but they keep the selected
    // day and filters, so it doesn't count.
    static inline DateTime s_lists;
    static inline DateTime s_check;
    static inline DateTime s_input; // the last input that was noticed
    static inline DateTime s_use;   // the later one of that input and the end of the last break
};
