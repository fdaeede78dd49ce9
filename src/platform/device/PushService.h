#pragma once

#include "platform/time/Event.h"

#include <QString>

// The device's service for push notifications.
class PushService {
public:
    static Event<QString, QString> &onRegistered(); // provider, and the device's registration id there
    static Event<QString> &onReceived();            // the text of a notification, while the app runs

    // Notifications that the device shows, by their numbers. A desktop shows none.
    static void hide(int id);
    static void cancel(int id);
    static void cancelAll();

    // The number at the app's icon.
    static void setBadge(int number);
    static int badge();
};
