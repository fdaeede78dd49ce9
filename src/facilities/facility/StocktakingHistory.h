#pragma once

#include "ui/widgets/pages/TessaroUIPage.h"

class inter_DB_Facility;

// The tab 盤點 of a facility: what each count found.
class StocktakingHistory {
public:
    static void fill(TessaroUI::UIPage *Page, const std::shared_ptr<inter_DB_Facility> &dbf);
};
