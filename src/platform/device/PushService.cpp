/*
 * Offers the events that others subscribe to or raise, while removing notifications does nothing
 * here and the badge is a number kept in memory.
 */
#include "platform/device/PushService.h"

static int s_badge = 0; // only stored, as a desktop shows no badge

Event<QString, QString> &PushService::onRegistered()
{
    static Event<QString, QString> event;
    return event;
}

Event<QString> &PushService::onReceived()
{
    static Event<QString> event;
    return event;
}

void PushService::hide(int) {}
void PushService::cancel(int) {}
void PushService::cancelAll() {}

void PushService::setBadge(int number) { s_badge = number; }

int PushService::badge() { return s_badge; }
