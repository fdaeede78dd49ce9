#pragma once

#include "platform/time/Event.h"

// What the sign-in tells the rooms that stand on it. The app connects the listeners in the order that
// matters.
struct SignInSignals {
    static inline Event<> signedIn;         // through the portal's page
    static inline Event<> communityChanged; // another community is current, by choice or because it had to be
    static inline Event<> loggedOut;
    static inline Event<> homeLoading; // before a home or login scene is loaded
};
