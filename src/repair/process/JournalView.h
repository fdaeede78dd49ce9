#pragma once

#include "repair/process/WorkOrder.h"

// The view of what a company wrote about one day of its work.
class JournalView {
public:
    static void open(const WorkOrder::Report &R, const WorkOrder::Journal &J, const WorkOrder::Day &day);

    static void addDay(SubPage &page, const DB_Rsc_Works &works, const WorkOrder::Day &day); // the head
};
