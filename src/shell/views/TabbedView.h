#pragma once

#include "ui/widgets/display/UIInfo.h"
#include "ui/widgets/pages/TessaroUIPage.h"

// The view of a record above the list that it was opened from: a head, and tabs with a page each, which is
// filled when its tab is first chosen.
class TabbedView {
public:
    struct Tab {
        QString Name; // "盤點": its key, and translated its text
        int Area;     // by which others choose it
        std::function<void(TessaroUI::UIPage *)> Fill;
    };
    struct Arguments {
        QString Title; // "[[耗材]]"
        UIInfo::Arguments Head;
        QList<Tab> Tabs;
        int Area = 0; // the tab that opens; the first one if there is none for it
    };
    static void open(const Arguments &arguments);
};
