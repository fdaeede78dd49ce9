#pragma once

#include "platform/data/DateTime.h"
#include "shell/pages/RegionEnum.h"
#include "shell/views/SubPage.h"

// A row of what happened to a record that leads somewhere.
struct HistoryRow {
    QString Left;
    QString Right = {}; // with the app's tags
    bool HasArrow = false;
    std::function<void()> OnClick;

    void addTo(SubPage &page) const;

    // The way to the page where there is work to do with this record, for users who may enter that region.
    static void addJump(SubPage &page, const QString &Label, const QString &Right, RegionEnum_all Region,
                        int Area, int ID);

    // A count of it, which opens at a tap.
    static void addCount(SubPage &page, const QString &State, const DateTime &Date, int ID,
                         const std::function<void()> &OnOpen);
};
