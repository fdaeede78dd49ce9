#pragma once

#include "storage/views/inter_DB_Rsc_Post.h"

class UITextText;
class UITextTextIcon;
struct DB_Rsc_Works;

// The view with the work orders of a report by company. Each opens its planned days.
class Journals {
public:
    using OverviewState = inter_DB_Rsc_Post::OverviewState;

    static void open(const std::shared_ptr<inter_DB_Rsc_Post> &R, OverviewState Overview);

    // The first rows of all views about a work order: the leader, with a button to call them, and the remark.
    // Null if unknown.
    static UITextTextIcon *leader(const DB_Rsc_Works &works);
    static UITextText *remark(const DB_Rsc_Works &works);
};
