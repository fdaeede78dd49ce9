#pragma once

#include "shell/home/HomeControllerRsc.h"
#include "ui/widgets/pages/TessaroUIPage.h"

// What takes the facilities that were collected in the toolbar's repair tab: the report or the form on the
// screen, and nothing else.
class Collector {
public:
    struct Target {
        HomeControllerRsc::CollectionEnum Kind;
        // Each one is a facility of this community. False if they couldn't be saved: they stay collected.
        std::function<bool(const QList<int> &seqs)> Add;
        std::function<QPointF()> Place; // where they fly to, on the screen, y up
    };

    // As long as the page is shown, the tool "[[加入]]" is for this.
    static void serve(TessaroUI::UIPage *page, const Target &target);

    static void Offer(HomeControllerRsc::CollectionEnum which); // for HomeControllerRsc::OfferCollection

private:
    static void run();

    static inline Ref<TessaroUI::UIPage> s_page;
    static inline Target s_target;
};
