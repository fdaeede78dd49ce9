#pragma once

#include "storage/views/inter_DB_Rsc_Post.h"

class UITextText;
class UITextTextIcon;
struct DB_Rsc_Works;

// The view that lists the work orders of a report by company. A tap on a work order opens its WorkOrderView.
class Journals {
public:
    using OverviewState = inter_DB_Rsc_Post::OverviewState;

    static void open(const std::shared_ptr<inter_DB_Rsc_Post> &R, OverviewState Overview);

    // Rows for all views about a work order, with its leader or its remark. Null if there is none. A tap on
    // the leader's row dials their phone number.
    static UITextTextIcon *leader(const DB_Rsc_Works &works);
    static UITextText *remark(const DB_Rsc_Works &works);
};
