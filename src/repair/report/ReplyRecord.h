#pragma once

#include "repair/board/UIMessagePanel.h"

struct DB_Rsc_Post_NewPost;

// What is sent of a reply that was written to a report.
struct ReplyRecord {
    static std::shared_ptr<DB_Rsc_Post_NewPost> of(const inter_DB_Rsc_Post &R,
                                                   const UIMessagePanel::Reply &reply);
};
