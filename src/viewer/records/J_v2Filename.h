#pragma once

#include "core/replies/J_ServerResponseBase_V2.h"
#include "platform/data/DateTime.h"
#include "platform/data/OrderedMap.h"
#include "platform/data/Record.h"

#include <optional>

// What holds for the whole building.
struct J_v2ExtraField {
    RECORD(J_v2ExtraField)
    FIELD(int, SortOrder);     // the first file with a DPM decides
    FIELD_SET(float, DPM, 10); // pixels a metre of the floors' pictures
    FIELD(float, PngX);        // their middle
    FIELD(float, PngY);
    FIELD(float, NorthRotation); // degrees
    FIELD(QString, FloorDefault);
    FIELD(QString, OverviewIDs);  // "1,2,3"
    FIELD(QString, OverviewBase); // "x,y,z"
    FIELD(QList<QString>, FloorHide);
    FIELD(TextMap<QString>, FloorTexture); // picture by floor
    FIELD(TextMap<QString>, LoadPlus);     // metres by floor, for those that are higher
};

// A file of the planners. Several make one building.
struct J_v2Filename : J_ServerResponseBase_V2 {
    RECORD(J_v2Filename)
    FIELD(QString, guid);
    FIELD(int, comid);
    FIELD(QString, filename);
    FIELD(std::optional<J_v2ExtraField>, extra);
    FIELD(DateTime, LastUpdated);
    FIELD(int, ItemCount);
};
