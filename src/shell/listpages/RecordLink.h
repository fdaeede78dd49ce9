#pragma once

#include <QList>

// The record that a list page opens in its next INIT. It contains keys, so that deleted records are skipped.
struct RecordLink {
    QList<int> Group = {}; // records of the list to open above the page; empty for none
    int Record = 0;        // record of the group to open above that list; 0 for none
    int Area = 0;          // the tab of the record's view

    static RecordLink To(int Area, int ID) { return ID ? RecordLink{{ID}, ID, Area} : RecordLink(); }
};
