#pragma once

#include "ui/widgets/display/UIInfo.h"

class inter_DB_Consumable;

// The head of the views that are about one consumable.
struct ConsumableHead {
    static UIInfo::Arguments of(const inter_DB_Consumable &consumable,
                                const QString &nameLabel = "[[設備名稱]]",
                                const QString &numberLabel = "[[設備編號]]");
};
