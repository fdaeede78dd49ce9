#pragma once

#include "ui/widgets/pages/TessaroUIPage.h"

class inter_DB_Facility;

// The tabs with the history of a facility.
namespace FacilityHistory {

using Facility = std::shared_ptr<inter_DB_Facility>;

void fillMaintenance(TessaroUI::UIPage *Page, const Facility &dbf); // grouped by schedule
void fillCounts(TessaroUI::UIPage *Page, const Facility &dbf);
void fillPatrols(TessaroUI::UIPage *Page, const Facility &dbf); // checks of a month, which can be selected

} // namespace FacilityHistory
