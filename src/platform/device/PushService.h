#pragma once

#include "platform/time/Event.h"

#include <QString>

// The device's service for push notifications.
class PushService {
public:
    static Event<QString, QString> &onRegistered(); // the provider and its registration id for this device
    static Event<QString> &onReceived();            // the text of a notification, while the app runs

    // Removes notifications from the device's list. No effect on a desktop.
    static void hide(int id);
    static void cancel(int id);
    static void cancelAll();

    // The number on the app's icon.
    static void setBadge(int number);
    static int badge();
};
