#pragma once

#include "storage/views/inter_DB_Facility.h"
#include "ui/widgets/pages/TessaroUIPage.h"

// The tab 設備資訊, with editable photos, the fields of a facility, its properties and documents.
class FacilityInfo {
public:
    static void fill(TessaroUI::UIPage *Page, const std::shared_ptr<inter_DB_Facility> &dbf,
                     const std::function<void()> &OnPhotoSaved);

    // Adds the rows of a tree of properties, without empty groups.
    using Properties = TextMap<inter_DB_Facility::Facility_property>;
    static void GetPropertiesData(TessaroUI::UIPage *Page, const Properties &props, int level = 1);
    static bool PeekPropertiesData(const Properties &props); // true if there is any value

    // Adds sensor readings by name. No source provides them yet.
    static void OnView_Content_IOT(TessaroUI::UIPage *Page, const TextMap<QString> &readings);
};
