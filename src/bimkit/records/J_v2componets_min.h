#pragma once

#include "bimkit/records/J_Vector.h"
#include "core/replies/J_ServerResponseBase_V2.h"
#include "storage/schema/TableMarkers.h"

#include <optional>

// The basic data of a building component, such as its position and category. Lengths are in metres, and y
// points up.
struct J_v2componets_min : J_ServerResponseBase_V2, TableMarkers {
    // A position from which the component can be seen well.
    struct BestView {
        RECORD(BestView)
        FIELD(J_Vector, pos);
        FIELD(J_Rotation, rot);
        FIELD(QString, fl); // name of the floor
        FIELD(float, vwh);  // eye height
    };

    RECORD(J_v2componets_min)
    FIELD(QString, guid, PrimaryKey{});
    FIELD(int, category);             // a BuiltInCategory
    FIELD(QString, bimid, Indexed{}); // the number of the element in its model
    FIELD(int, floor); // bimid of its level from the server; the store replaces it by the index in the list
                       // of floors
    FIELD(QString, name);
    FIELD(QString, filename); // guid of its model file
    FIELD(float, px);         // p and q are opposite corners of its bounding box
    FIELD(float, py, Indexed{"height", 1});
    FIELD(float, pz);
    FIELD(float, qx);
    FIELD(float, qy, Indexed{"height"}); // indexed, because components are read floor by floor
    FIELD(float, qz);
    FIELD(int, len); // size of its geometry
    FIELD(QString, bestview);

    QVector3D Position() const { return (BoundingMin() + BoundingMax()) / 2; }
    QVector3D BoundingMin() const { return {px, py, pz}; }
    QVector3D BoundingMax() const { return {qx, qy, qz}; }
    std::optional<BestView> GetBestView() const;

    // Compares the identity, not the data.
    friend bool operator==(const J_v2componets_min &a, const J_v2componets_min &b)
    {
        return a.guid == b.guid;
    }
    friend size_t qHash(const J_v2componets_min &component, size_t seed = 0)
    {
        return qHash(component.guid, seed);
    }
};
