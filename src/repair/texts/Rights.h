#pragma once

// The user's rights for repair reports of the current community.
struct Rights {
    static bool view();          // read all reports
    static bool viewTask();      // read the reports that are assigned to the user's company
    static bool create();        // create reports
    static bool PostAsAdmin();   // create reports as the management
    static bool PostWithDorel(); // create reports on behalf of residents
    static bool PostWithCrm();   // create reports on behalf of customers
};
