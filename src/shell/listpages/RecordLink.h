#pragma once

#include <QList>

// What a list page opens by itself at its next INIT, also after a reload. It has the keys only: the records
// are read anew, and those that are gone by then are left out.
struct RecordLink {
    QList<int> Group = {}; // the list above the page; nothing opens without any
    int Record = 0;        // of the group, and opens above that list; 0 for none
    int Area = 0;          // the tab of the record's view

    static RecordLink To(int Area, int ID) { return ID ? RecordLink{{ID}, ID, Area} : RecordLink(); }
};
