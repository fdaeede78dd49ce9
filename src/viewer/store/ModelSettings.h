#pragma once

#include "bimkit/records/J_Vector.h"
#include "platform/data/OrderedMap.h"

// Settings for the whole building. Each field is a row in the database.
struct ModelSettings {
    RECORD(ModelSettings)
    FIELD(float, NorthRotation); // degrees
    FIELD(float, DPM);           // pixels per metre in the pictures of floors
    FIELD(float, PngX);          // PngX and PngY: x and z of the centre of these pictures
    FIELD(float, PngY);
    FIELD(QString, DefaultFloor);
    FIELD(TextMap<QString>, FloorTexture); // pictures by floor
    FIELD(TextMap<QString>, LoadPlus);     // additional height in metres, by floor
    FIELD(QList<QString>, WholeViewIDs);
    FIELD(QList<QString>, FloorHide); // floors that can't be selected
    FIELD(J_Vector, CamBase);
};
