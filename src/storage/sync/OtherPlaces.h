#pragma once

#include "storage/database/Database.h"

// The communities and modules of the user, except for the current one. Records that were saved there without
// a connection may still wait on this device.
struct OtherPlaces {
    // The progress of the current place from 0 to 1. The text begins with its name.
    using Progress = std::function<void(DB_TableBase::InfoState state, const QString &text, float percent)>;

    // Sends these records, place by place. The remaining places aren't tried if a request gets no response.
    static Task send(std::shared_ptr<Database> current, Progress progress);
};
