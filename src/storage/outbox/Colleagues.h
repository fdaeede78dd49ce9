#pragma once

#include "platform/time/Event.h"

// Messages about changes by others that affect the user's work. All are raised in the next frame, because a
// transaction may be open.
struct Colleagues {
    // A message for the current user. The app shows it until they close it or sign out.
    static inline Event<QString> told;
    static void tell(const QString &text);

    // A DB_Notice with this text was saved, perhaps for another user.
    static inline Event<QString> noticed;
    static void notice(const QString &text);
};
