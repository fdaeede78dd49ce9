#include "shell/messages/DeviceNotify.h"

#include "core/tools/Debug2.h"
#include "platform/tree/Node.h"
#include "shell/messages/PushController.h"

void DeviceNotify::onCreate()
{
    if (s_instance) {
        Debug2::LogWarning("There is a DeviceNotify already", this);
        node()->destroy();
        return;
    }
    s_instance = this;
    listen(PushService::onRegistered(),
           [this](const QString &provider, const QString &id) { SendRegistrationId(provider, id); });
    listen(PushService::onReceived(), OnNotificationsReceived);
    PushService::setBadge(0);
}

void DeviceNotify::onDestroy()
{
    if (s_instance != this)
        return;
    s_instance = nullptr;
}

void DeviceNotify::SendRegistrationId(const QString &provider, const QString &id)
{
    providerName = provider;
    registrationId = id;
    Debug2::LogFormat("Push provider: {0}", {provider});
}

void DeviceNotify::OnNotificationsReceived(const QString &text)
{
    Debug2::LogFormat("Notification: {0} characters", {text.size()});
    PushController::CheckoutMessages();
}

void DeviceNotify::CancelAll()
{
    PushService::cancelAll();
    PushService::setBadge(0);
}
