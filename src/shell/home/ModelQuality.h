#pragma once

#include <QList>
#include <QString>

// A quality setting of the 3D viewer, applied when the viewer opens.
struct ModelQuality {
    QString Name;
    float UnLoad, Vertical, Horizontal; // metres
    int MeshSizeLimit;                  // components with more geometry are shown as boxes

    static const QList<ModelQuality> &All();
    static void Apply(int threeDMode); // value of MainSetting; ignores invalid ones
    static inline int Limit = 61440;   // current limit
};
