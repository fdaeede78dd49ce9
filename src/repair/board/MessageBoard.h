#pragma once

#include "storage/views/inter_DB_Rsc_Post.h"
#include "ui/widgets/pages/TessaroUIPage.h"

// The tab of an open report on which everybody talks about it. What the user wrote can be deleted.
class MessageBoard {
public:
    using Report = std::shared_ptr<inter_DB_Rsc_Post>;

    static void fill(TessaroUI::UIPage *Page, const Report &R); // in place of what it shows

    // Saves something and sends new replies, then shows the board anew. False if it couldn't be saved.
    static bool send(const Ref<TessaroUI::UIPage> &Page, const Report &R, const std::function<void()> &save);
};
