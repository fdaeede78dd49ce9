#pragma once

#include "storage/views/inter_DB_Facility.h"
#include "ui/widgets/pages/TessaroUIPage.h"

// The tab 設備資訊: photos to edit, the fields of a facility, its further properties and its papers.
class FacilityInfo {
public:
    static void fill(TessaroUI::UIPage *Page, const std::shared_ptr<inter_DB_Facility> &dbf,
                     const std::function<void()> &OnPhotoSaved);

    // The rows of a tree of properties. Groups without any value aren't there.
    using Properties = TextMap<inter_DB_Facility::Facility_property>;
    static void GetPropertiesData(TessaroUI::UIPage *Page, const Properties &props, int level = 1);
    static bool PeekPropertiesData(const Properties &props); // whether there is any value

    // What its sensors tell, by name. Nothing delivers that yet.
    static void OnView_Content_IOT(TessaroUI::UIPage *Page, const TextMap<QString> &readings);
};
