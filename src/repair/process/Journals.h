#pragma once

#include "storage/views/inter_DB_Rsc_Post.h"

class UITextText;
class UITextTextIcon;
struct DB_Rsc_Works;

// The view of the works on a report, by the company that does them. Each leads to its planned days.
class Journals {
public:
    using OverviewState = inter_DB_Rsc_Post::OverviewState;

    static void open(const std::shared_ptr<inter_DB_Rsc_Post> &R, OverviewState Overview);

    // The first rows of everything that belongs to works: who leads them, to be called with a tap, and their
    // remark. Null where nothing is known.
    static UITextTextIcon *leader(const DB_Rsc_Works &works);
    static UITextText *remark(const DB_Rsc_Works &works);
};
