#pragma once

#include "ui/widgets/display/UIInfo.h"
#include "ui/widgets/pages/TessaroUIPage.h"

class UIPageLoop;
class UISwitch;

// The view of a record above the list that it was opened from: a head, and tabs with a page or a list each,
// which is made when its tab is first chosen.
class TabbedView {
public:
    struct Tab {
        QString Name; // "盤點": its key, and translated its text
        int Area = 0; // by which others choose it
        std::function<void(TessaroUI::UIPage *)> Fill = {};
        std::function<UIPageLoop *()> MakeList = {}; // in place of a page
        // The only one in the header while it is chosen, if any. What fills the tab may put it there.
        std::function<QString()> Button = {};
    };
    struct Arguments {
        QString Title; // "[[耗材]]"
        const UIInfo *Head;
        QList<Tab> Tabs;
        int Area = 0;                          // the tab that opens; the first one if there is none for it
        std::function<void()> AddButtons = {}; // to the header
        std::function<void()> OnBack = {};
        QString Log = {}; // "修繕.修繕內容.": what the log says before a tab that is chosen
    };
    static const UISwitch *open(const Arguments &arguments); // its tabs
};
