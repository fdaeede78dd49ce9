#pragma once

#include "repair/process/WorkOrderView.h"

// The view of what a company wrote about one day of its work.
class JournalView {
public:
    static void open(const WorkOrderView::Report &R, const WorkOrderView::Journal &J,
                     const WorkOrderView::Day &day);

    static void addDay(SubPage &page, const DB_Rsc_Works &works, const WorkOrderView::Day &day); // the head
};
