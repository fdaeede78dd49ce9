#pragma once

#include "platform/time/Task.h"
#include "shell/listpages/InfoParams.h"
#include "shell/lists/UIPageLoop.h"
#include "shell/pages/UIPageGroup.h"
#include "ui/widgets/bars/UISwitchItem.h"

#include <array>

// A list in two tabs. It is read one frame after it was asked for, under the loading panel. An empty tab that
// nobody chose gives way to the other one if that has anything.
class TabbedList {
public:
    struct Arguments {
        UIPageGroup *Group = nullptr;
        std::array<QString, 2> Keys;             // "待養護", "已養護"
        std::array<UISwitchItem *, 2> Tabs = {}; // their OnSelected resets Info and calls Build(true)
        int PerPage = 12;
        // Reads a page, counted from 1, which the caller keeps; how many rows there are on all pages.
        std::function<int(int Tab, int Page, int PerPage)> Read;
        // The list of what was read last. Null, if there is another reason than an empty tab: the page then
        // shows that itself.
        std::function<UIPageLoop *(int Tab)> MakeList;
        std::function<void()> OnBuilt = {};
    };
    explicit TabbedList(Arguments arguments) : m_arguments(std::move(arguments)) {}
    ~TabbedList() { m_build.stop(); }
    Q_DISABLE_COPY_MOVE(TabbedList)

    InfoParams Info;
    void Build(bool NullStay = false); // in place of a build that still waits
    void Stop() { m_build.stop(); }    // before another list takes the group

private:
    Task rebuild(bool NullStay);
    int read(int tab);
    void show(int tab);

    const Arguments m_arguments;
    TaskHandle m_build;
};
