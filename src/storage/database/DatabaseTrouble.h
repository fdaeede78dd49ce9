#pragma once

#include "platform/time/Event.h"

// What the user must know of a database's file, translated. The app shows it.
struct DatabaseTrouble {
    static inline Event<QString> told;
};
