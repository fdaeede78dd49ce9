#pragma once

#include "platform/data/DateTime.h"
#include "shell/pages/RegionEnum.h"
#include "shell/views/SubPage.h"

// A row in the history of a record, which opens something at a tap.
struct HistoryRow {
    QString Left;
    QString Right = {}; // can have the app's tags
    bool HasArrow = false;
    std::function<void()> OnClick;

    void addTo(SubPage &page) const;

    // Adds a row that jumps to the record in another region, if the user may open that.
    static void addJump(SubPage &page, const QString &Label, const QString &Right, RegionEnum_all Region,
                        int Area, int ID);

    // Adds a row for a count, which opens it at a tap.
    static void addCount(SubPage &page, const QString &State, const DateTime &Date, int ID,
                         const std::function<void()> &OnOpen);
};
