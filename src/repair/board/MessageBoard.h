#pragma once

#include "storage/views/inter_DB_Rsc_Post.h"
#include "ui/widgets/pages/TessaroUIPage.h"

// The tab of an open report on which everybody talks about it. What the user wrote can be deleted.
class MessageBoard {
public:
    using Report = std::shared_ptr<inter_DB_Rsc_Post>;

    static void fill(TessaroUI::UIPage *Page, const Report &R); // in place of what it shows

    static void writeReply(const Ref<TessaroUI::UIPage> &Page, const Report &R); // opens the sheet for it
};
