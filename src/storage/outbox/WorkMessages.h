#pragma once

#include "platform/time/Event.h"

class Database;
struct DB_Notice;

// Messages to the users of this device about their unsent work: for example, others have changed or deleted
// the same thing, or the file of a photo is lost. The events are raised in the next frame, because a
// transaction may be open.
struct WorkMessages {
    // A message for the current user. The app shows it until they close it or sign out.
    static inline Event<QString> arrived;
    static void show(const QString &text);

    // A DB_Notice was saved or changed. It may be for another user.
    static inline Event<QString> saved;
    // Saves a message for the user with this account, about work that can't be sent. `entry` is the blocked
    // entry, if it still exists. `reason` is the member of DB_Notice to set, if there is one for the reason.
    static void save(Database &database, const QString &account, const QString &text,
                     const QString &entry = {}, bool DB_Notice::*reason = nullptr);
    static void change(Database &database, const DB_Notice &notice, const QString &text);
};
