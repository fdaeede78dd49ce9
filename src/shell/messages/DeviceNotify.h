#pragma once

#include "platform/device/PushService.h"
#include "platform/tree/Component.h"

// Connects the app to the device's push service: stores the registration id, and fetches the messages when a
// notification arrives.
class DeviceNotify : public Component {
    Q_OBJECT

public:
    static Ref<DeviceNotify> Instance() { return s_instance; }

    QString providerName;   // "APNS" or "FCM", upper or lower case
    QString registrationId; // empty until the service reports it

    // Removes notifications from the device's list.
    static void Hide(int id) { PushService::hide(id); }
    static void Cancel(int id) { PushService::cancel(id); }
    static void CancelAll(); // also resets the number on the app's icon
    static void IncrementBadge() { PushService::setBadge(PushService::badge() + 1); }

protected:
    void onCreate() override;
    void onDestroy() override;

private:
    void SendRegistrationId(const QString &provider, const QString &id);
    static void OnNotificationsReceived(const QString &text);

    static inline Ref<DeviceNotify> s_instance;
};
