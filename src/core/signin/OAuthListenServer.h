#pragma once

#include "platform/time/Event.h"

#include <QString>

// Receives the portal's code from an external browser, for builds without a web view. Not used yet.
class OAuthListenServer {
public:
    static inline quint16 Port = 8092;

    static void StartServer();
    static void EndServer();

    static inline Event<QString> onCode;
};
