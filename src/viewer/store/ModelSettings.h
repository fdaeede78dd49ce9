#pragma once

#include "bimkit/records/J_Vector.h"
#include "platform/data/OrderedMap.h"

// What holds for the whole building: each field is a row of the store.
struct ModelSettings {
    RECORD(ModelSettings)
    FIELD(float, NorthRotation); // degrees
    FIELD(float, DPM);           // pixels a metre of the floors' pictures
    FIELD(float, PngX);          // x and z of their middle
    FIELD(float, PngY);
    FIELD(QString, DefaultFloor);
    FIELD(TextMap<QString>, FloorTexture); // picture by floor
    FIELD(TextMap<QString>, LoadPlus);     // metres by floor, for those that are higher
    FIELD(QList<QString>, WholeViewIDs);
    FIELD(QList<QString>, FloorHide); // not offered
    FIELD(J_Vector, CamBase);
};
