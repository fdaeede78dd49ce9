#pragma once

#include "storage/views/inter_DB_Rsc_Post.h"
#include "ui/widgets/pages/TessaroUIPage.h"

// The tab with the discussion of a report. Users can delete their own messages.
class MessageBoard {
public:
    using Report = std::shared_ptr<inter_DB_Rsc_Post>;

    static void fill(TessaroUI::UIPage *Page, const Report &R); // replaces the content of the page

    // Opens the sheet for a reply.
    static void writeReply(const Ref<TessaroUI::UIPage> &Page, const Report &R);
};
