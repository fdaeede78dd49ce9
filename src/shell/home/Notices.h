#pragma once

#include "storage/database/DB_Notice.h"
#include "storage/database/Database.h"

// Shows the messages about work of the current user that can't be sent. One card is for all blocked records.
// It opens a sheet with them. If the user swipes it away, it returns after the next start or the next 同步 in
// the side menu. Work that was already discarded has a card for each message, which is shown again after a
// restart until the user has tapped it. After 同步, this includes work in other communities.
struct Notices {
    struct Message {
        std::shared_ptr<::Database> Database;
        std::shared_ptr<DB_Notice> Notice; // its text begins with `Place`
        QString Place;                     // "翠堤天廈：" for another community, and otherwise empty
    };

    static void Listen(); // for the app's start
    static void Show();   // updates the cards and the sheet
    // Lets Show() repeat the card that the user has closed.
    static void Repeat() { s_seen.clear(); }

private:
    static void showBlocked(const QList<Message> &messages);
    static void closeLostRights(const QList<Message> &messages);
    static void showDiscarded(const QList<Message> &messages);
    static void closeOutdated(const QSet<QString> &reasons);

    static inline QSet<QString> s_reasons; // see closeOutdated()
    static inline QSet<QString> s_seen; // DB_Notice::UUID2 of blocked records whose card the user has closed
};
