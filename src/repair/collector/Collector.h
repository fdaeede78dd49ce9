#pragma once

#include "shell/home/HomeControllerRsc.h"
#include "ui/widgets/pages/TessaroUIPage.h"

// Adds the facilities that were collected in the toolbar's repair tab to the visible report or form.
class Collector {
public:
    struct Target {
        HomeControllerRsc::CollectionEnum Kind;
        // Receives the collected facilities that exist in the current community. They stay collected if it
        // returns false.
        std::function<bool(const QList<int> &seqs)> Add;
        std::function<QPointF()> Place; // where the animation ends: pixels of the screen, y up
    };

    // While the page is visible, the tool "[[加入]]" adds the collected facilities to this target.
    static void serve(TessaroUI::UIPage *page, const Target &target);

    // Enables the tool "[[加入]]" if facilities can be added. The home scene calls it through
    // HomeControllerRsc::OfferCollection when it shows the tools.
    static void Offer(HomeControllerRsc::CollectionEnum which);

private:
    static void run();

    static inline Ref<TessaroUI::UIPage> s_page;
    static inline Target s_target;
};
