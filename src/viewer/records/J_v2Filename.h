#pragma once

#include "core/replies/J_ServerResponseBase_V2.h"
#include "platform/data/DateTime.h"
#include "platform/data/OrderedMap.h"
#include "platform/data/Record.h"

#include <optional>

// Settings for the whole building.
struct J_v2ExtraField {
    RECORD(J_v2ExtraField)
    FIELD(int, SortOrder);     // order of the files; most settings are taken from the first one with a DPM
    FIELD_SET(float, DPM, 10); // pixels per metre in the pictures of floors
    FIELD(float, PngX);        // PngX and PngY: x and z of the centre of these pictures
    FIELD(float, PngY);
    FIELD(float, NorthRotation); // degrees
    FIELD(QString, FloorDefault);
    FIELD(QString, OverviewIDs);  // "1,2,3"
    FIELD(QString, OverviewBase); // "x,y,z"
    FIELD(QList<QString>, FloorHide);
    FIELD(TextMap<QString>, FloorTexture); // pictures by floor
    FIELD(TextMap<QString>, LoadPlus);     // additional height in metres, by floor
};

// A model file. A building consists of several.
struct J_v2Filename : J_ServerResponseBase_V2 {
    RECORD(J_v2Filename)
    FIELD(QString, guid);
    FIELD(int, comid);
    FIELD(QString, filename);
    FIELD(std::optional<J_v2ExtraField>, extra);
    FIELD(DateTime, LastUpdated);
    FIELD(int, ItemCount);
};
