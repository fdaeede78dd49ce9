#pragma once

#include "ui/widgets/pages/TessaroUIBox.h"

// Opens a view above the current page, which stays until the user goes back. All such views are opened by
// this class.
class SubView {
public:
    struct Arguments {
        QString Title;                           // translated by the view
        const TessaroUI::UIBase *Content;        // fills the space below the strips
        const TessaroUI::UIBase *Head = nullptr; // strip at the top
        float HeadHeight = TessaroUI::UIBox::Height255;
        const TessaroUI::UIBase *Tabs = nullptr; // strip below the head
        std::function<void()> OnBack = {};       // called after it was closed
    };
    // Hides the header's buttons. Buttons that are added afterwards are removed with the view.
    static void open(const Arguments &arguments);
};
