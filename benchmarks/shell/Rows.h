#pragma once

#include "platform/time/Clock.h"
#include "platform/tree/Stage.h"
#include "shell/ShellTypes.h"
#include "shell/lists/UIPageLoopEmail.h"

#include <QGuiApplication>

// Lists for benchmarks. The clock is stepped by hand, so that waits take no time.
class Rows {
public:
    static void start()
    {
        QGuiApplication::setFont(QFont("Noto Sans CJK TC"));
        registerShellTypes();
        Clock::stepByHand(true);
        Stage::open();
    }

    static UIPageLoopEmail::Items make(int count, const QString &text = "someone%1@example.com")
    {
        UIPageLoopEmail::Items items;
        for (int i = 0; i < count; ++i)
            items << std::make_shared<UISelector3::Metadata>(UISelector3::Metadata{
                .Text0 = QString::number(i), .Text1 = text.arg(i), .OnValueChanged = [](bool) { ++bound; }});
        return items;
    }
    static inline int bound = 0; // incremented whenever a row is bound

    static void open(UIPageLoopEmail *list, const UIPageLoopEmail::Items &items)
    {
        list->SetMetaDatas(items);
        while (list->TopRow() < 0)
            Clock::step();
    }
};
