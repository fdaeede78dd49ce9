#pragma once

#include "platform/time/Event.h"
#include "platform/time/Task.h"
#include "storage/records/LO_Notification.h"

#include <QList>

class Database;

// The signed-in user's messages: fetched from the push server into LO_Notification, counted, and marked as
// read at the server, from where the next checkout brings it.
class PushController {
public:
    static void Listen(); // to the sign-in and the app's return from the background; for the app's start

    static void SendPushNotifyToken(); // registers this device for the user

    // Fetches all messages. It ends with its user or community, and then tells nobody.
    using Checked = std::function<void(bool NewMessage)>;
    static void CheckoutMessages(Checked Callback = {});
    static inline Event<> MessagesCame;     // they can be listed; the reports of new ones may still follow
    static inline Event<bool> SyncComplete; // after each checkout, before its callback

    // Of this user in the current community, the newest first.
    static QList<std::shared_ptr<LO_Notification>> GetMessages();
    static int GetUnreadCount();
    static QString WhyNone(); // there are no messages; a text to translate

    static void MarkAsRead(const QString &pk);
    static void MarkAllAsRead(std::function<void()> Callback = {}); // in all communities

private:
    struct Reader;

    static Task sendToken(QString provider, QString id);
    static Task checkout(Checked callback);
    static TaskOf<bool> fetch(Reader reader); // whether a new one came
    struct Page;
    static Page keep(Database &database, const QByteArray &page);
    static Task markOne(QString pk);
    static Task markAll();

    static inline int s_checkouts = 0; // under way
    static inline TaskHandle MarkAllAsReadLock;
    static inline QList<std::function<void()>> s_markedAll; // who waits for it
};
