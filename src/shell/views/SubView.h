#pragma once

#include "ui/widgets/pages/TessaroUIBox.h"

// A view above the shown page, which stays until its back arrow is tapped. Every such view is opened here.
class SubView {
public:
    struct Arguments {
        QString Title;                           // translated here
        const TessaroUI::UIBase *Content;        // fills what the strips leave
        const TessaroUI::UIBase *Head = nullptr; // a strip above it: what the view is about
        float HeadHeight = TessaroUI::UIBox::Height255;
        const TessaroUI::UIBase *Tabs = nullptr; // a strip below that
        std::function<void()> OnBack = {};       // once it was left
    };
    // Hides the buttons of the header. Those that come now go with the view.
    static void open(const Arguments &arguments);
};
