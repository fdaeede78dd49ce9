#pragma once

#include <QList>
#include <QString>

// How much of the building the 3D viewer shows: the user chooses, the viewer applies it whenever it opens.
struct ModelQuality {
    QString Name;
    float UnLoad, Vertical, Horizontal; // metres
    int MeshSizeLimit;                  // of components; larger ones are shown as boxes

    static const QList<ModelQuality> &All();
    static void Apply(int threeDMode); // of MainSetting; any other number changes nothing
    static inline int Limit = 61440;   // in force
};
