#pragma once

#include "ui/widgets/display/UIInfo.h"
#include "ui/widgets/pages/TessaroUIPage.h"

class UIPageLoop;
class UISwitch;

// The view of a record above its list, with a head and tabs. The page or list of a tab is created when the
// tab is first selected.
class TabbedView {
public:
    struct Tab {
        QString Name; // "盤點": the key, and the text after translation
        int Area = 0; // the value that selects it
        std::function<void(TessaroUI::UIPage *)> Fill = {};
        std::function<UIPageLoop *()> MakeList = {}; // creates a list instead of a page
        // Key of the only button that the header shows while this tab is selected. Empty for none.
        std::function<QString()> Button = {};
    };
    struct Arguments {
        QString Title; // "[[耗材]]"
        const UIInfo *Head;
        QList<Tab> Tabs;
        int Area = 0;                          // selects the initial tab; the first one if there is no match
        std::function<void()> AddButtons = {}; // adds buttons to the header
        std::function<void()> OnBack = {};
        QString Log = {}; // "修繕.修繕內容.": prefix for the log when a tab is selected
    };
    static const UISwitch *open(const Arguments &arguments); // returns the bar of tabs
};
