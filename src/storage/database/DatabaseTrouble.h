#pragma once

#include "platform/time/Event.h"

// Translated messages about problems with a database file. The app shows them.
struct DatabaseTrouble {
    static inline Event<QString> occurred;
};
