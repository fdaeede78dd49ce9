#pragma once

// The user's rights for repair reports of the current community.
struct Rights {
    static bool view();          // read all reports
    static bool viewTask();      // read reports of the user's company
    static bool create();        // create reports
    static bool PostAsAdmin();   // create reports as the management
    static bool PostWithDorel(); // create reports for residents
    static bool PostWithCrm();   // create reports for customers
};
