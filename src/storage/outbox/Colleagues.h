#pragma once

#include "platform/time/Event.h"

class Database;

// Messages to the users of this device about changes by colleagues that affect their work. All are raised in
// the next frame, because a transaction may be open.
struct Colleagues {
    // A message for the current user. The app shows it until they close it or sign out.
    static inline Event<QString> told;
    static void tell(const QString &text);

    // A DB_Notice with this text was saved, perhaps for another user.
    static inline Event<QString> noticed;
    static void notice(const QString &text);
    // Saves a message for the user with this account, about work that can't be sent. `entry` is the blocked
    // entry, if it still exists.
    static void notice(Database &database, const QString &account, const QString &text,
                       const QString &entry = {});
};
