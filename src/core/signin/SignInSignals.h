#pragma once

#include "core/signin/CurrentUser.h"
#include "platform/time/Event.h"

// Events of the sign-in for higher rooms. The app connects the listeners in the required order.
struct SignInSignals {
    static inline Event<> signedIn;         // through the portal's page
    static inline Event<> communityChanged; // the current community has changed, by the user or automatically
    static inline Event<> loggedOut;        // or somebody other than the stored user has signed in
    static inline Event<> homeLoading;      // before a home or login scene is loaded
    // The home scene closes, because the user has lost the right to this module of this community.
    static inline Event<CurrentUser::HomeType, int> communityLost;
};
