#pragma once

#include "shell/home/HomeControllerRsc.h"
#include "ui/widgets/pages/TessaroUIPage.h"

// Adds the facilities that were collected in the toolbar's repair tab to the visible report or form.
class Collector {
public:
    struct Target {
        HomeControllerRsc::CollectionEnum Kind;
        // Gets facilities of the current community. If it returns false, they stay collected.
        std::function<bool(const QList<int> &seqs)> Add;
        std::function<QPointF()> Place; // target of the animation on the screen, y up
    };

    // Uses the tool "[[加入]]" for this target while the page is visible.
    static void serve(TessaroUI::UIPage *page, const Target &target);

    static void Offer(HomeControllerRsc::CollectionEnum which); // for HomeControllerRsc::OfferCollection

private:
    static void run();

    static inline Ref<TessaroUI::UIPage> s_page;
    static inline Target s_target;
};
