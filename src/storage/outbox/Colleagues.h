#pragma once

#include "platform/time/Event.h"

// Translated messages about changes by others that affected the user's unsent work. The app shows each
// message until the user closes it.
struct Colleagues {
    static inline Event<QString> told;

    static void
    tell(const QString &text); // raises `told` in the next frame, because a transaction may be open
};
