#pragma once

#include "platform/time/Event.h"

// What others did while this device had work to send, as far as its user must know: translated. The app shows
// each until it was read.
struct Colleagues {
    static inline Event<QString> told;

    static void tell(const QString &text); // in the next frame: a transaction may be open
};
