#pragma once

#include "ui/widgets/pages/TessaroUIPage.h"

class inter_DB_Facility;

// The tab 養護 of a facility: its schedules, and what was done for each.
class MaintenanceHistory {
public:
    static void fill(TessaroUI::UIPage *Page, const std::shared_ptr<inter_DB_Facility> &dbf);
};
