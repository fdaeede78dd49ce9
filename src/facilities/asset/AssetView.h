#pragma once

#include "storage/views/inter_DB_Asset.h"
#include "ui/widgets/display/UIInfo.h"

// The view of an asset above its list, with its data and the counts of this month.
class AssetView {
public:
    enum AreaEnum { 內容 = 0, IOT = 1, 修繕 = 2, 養護 = 3, 盤點 = 4 };

    // `Area` selects the tab. `OnPhotoSaved` is called before the home scene is reloaded.
    static void open(const std::shared_ptr<inter_DB_Asset> &asset, int Area,
                     const std::function<void()> &OnPhotoSaved);

    // The head with name, type, item, and one more value, such as "[[財產編號]]" with the number.
    static UIInfo::Arguments head(const DB_Asset &asset, const QString &Label, const Marked &Value);
};
