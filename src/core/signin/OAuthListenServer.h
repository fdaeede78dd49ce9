#pragma once

#include "platform/time/Event.h"

#include <QString>

// Takes the portal's code from a browser outside the app, which the portal sends back to this device. Only
// builds without a web view of their own need it; nothing starts it yet.
class OAuthListenServer {
public:
    static inline quint16 Port = 8092;

    static void StartServer();
    static void EndServer();

    static inline Event<QString> onCode;
};
