#pragma once

// What the signed-in user may do with repair reports of the current community.
struct Rights {
    static bool view();          // all reports
    static bool viewTask();      // those that the user's company works on
    static bool create();        // new ones
    static bool PostAsAdmin();   // as the management
    static bool PostWithDorel(); // for residents
    static bool PostWithCrm();   // for customers
};
