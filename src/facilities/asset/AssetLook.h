#pragma once

#include "shell/lists/UIPageLoopFacilities.h"
#include "storage/views/inter_DB_Asset.h"
#include "ui/widgets/display/UIInfo.h"

// How an asset looks in lists and above views.
struct AssetLook {
    static FacilityCell::Metadata card(const inter_DB_Asset &view);

    // Its name, type and item, and one thing more: "[[財產編號]]" with the number.
    static UIInfo::Arguments head(const DB_Asset &asset, const QString &Label, const Marked &Value);
};
