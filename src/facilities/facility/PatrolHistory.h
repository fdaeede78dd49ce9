#pragma once

#include "shell/listpages/PickedPeriod.h"
#include "ui/widgets/pages/TessaroUIPage.h"

class inter_DB_Facility;

// The tab 巡檢 of a facility: what the rounds of a month found.
class PatrolHistory {
public:
    static PickedPeriod NewestMonth(inter_DB_Facility &dbf); // in which a round ended, else the current one
    static void fill(TessaroUI::UIPage *Page, const std::shared_ptr<inter_DB_Facility> &dbf,
                     const PickedPeriod &Period);
};
