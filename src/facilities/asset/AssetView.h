#pragma once

#include "storage/views/inter_DB_Asset.h"
#include "ui/widgets/display/UIInfo.h"

// An open asset, above the list that it was opened from: what it is, and its counts of this month.
class AssetView {
public:
    enum AreaEnum { 內容 = 0, IOT = 1, 修繕 = 2, 養護 = 3, 盤點 = 4 };

    // With the tab of this area. `OnPhotoSaved` is called before the home scene is loaded anew.
    static void open(const std::shared_ptr<inter_DB_Asset> &asset, int Area,
                     const std::function<void()> &OnPhotoSaved);

    // Its name, type and item, and one thing more: "[[財產編號]]" with the number.
    static UIInfo::Arguments head(const DB_Asset &asset, const QString &Label, const Marked &Value);
};
