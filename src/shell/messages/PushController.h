#pragma once

#include "platform/time/Event.h"
#include "platform/time/Task.h"
#include "storage/records/LO_Notification.h"

#include <QList>

class Database;

// Fetches the user's messages from the push server into LO_Notification, and marks them as read on the
// server. The next fetch then updates the local state.
class PushController {
public:
    static void Listen(); // call it at the start of the app: registers the device after each sign-in, and
                          // fetches messages when the app returns from the background

    static void SendPushNotifyToken(); // registers this device for the user

    // Fetches all messages. If the user or community changes meanwhile, it stops without calling back.
    using Checked = std::function<void(bool NewMessage)>;
    static void CheckoutMessages(Checked Callback = {});
    static inline Event<>
        MessagesCame; // messages can be listed, though the reports of new ones may still be downloading
    static inline Event<bool> SyncComplete; // raised after each fetch, before the callback

    // The messages of the user in the current community, newest first.
    static QList<std::shared_ptr<LO_Notification>> GetMessages();
    static int GetUnreadCount();
    static QString WhyNone(); // the reason why the list is empty, as a key to translate

    static void MarkAsRead(const QString &pk);
    static void MarkAllAsRead(std::function<void()> Callback = {}); // in all communities

private:
    struct Reader;

    static Task sendToken(QString provider, QString id);
    static Task checkout(Checked callback);
    static TaskOf<bool> fetch(Reader reader); // true if there is a new message
    struct Page;
    static Page keep(Database &database, const QByteArray &page);
    static Task markOne(QString pk);
    static Task markAll();

    static inline int s_checkouts = 0; // number of running fetches
    static inline TaskHandle MarkAllAsReadLock;
    static inline QList<std::function<void()>> s_markedAll; // callbacks of the running request
};
