#pragma once

#include "ui/widgets/pages/TessaroUIPage.h"

class inter_DB_Facility;

// The tabs of a facility that tell what was done with it.
namespace FacilityHistory {

using Facility = std::shared_ptr<inter_DB_Facility>;

void fillMaintenance(TessaroUI::UIPage *Page, const Facility &dbf); // by schedule
void fillCounts(TessaroUI::UIPage *Page, const Facility &dbf);
void fillPatrols(TessaroUI::UIPage *Page, const Facility &dbf); // of a month, which its button changes

} // namespace FacilityHistory
