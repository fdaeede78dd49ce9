#pragma once

// Shows the messages about work of the current user that can't be sent, until the user has closed them. A
// message that wasn't closed is shown again after a restart, or when its user signs in again.
struct Notices {
    static void Listen(); // for the app's start
    static void Show();   // those that aren't shown yet
};
