#pragma once

#include "bimkit/records/J_Vector.h"
#include "core/replies/J_ServerResponseBase_V2.h"
#include "storage/schema/TableMarkers.h"

#include <optional>

// What is known of every component of the building: where it is, and what. Metres, y points up.
struct J_v2componets_min : J_ServerResponseBase_V2, TableMarkers {
    // Where somebody stands to see the component well.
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
    FIELD(int, floor); // bimid of its level; once the store has read it, the level's place in the floor list
    FIELD(QString, name);
    FIELD(QString, filename); // guid of its model file
    FIELD(float, px);         // the box around it, from p to q
    FIELD(float, py, Indexed{"height", 1});
    FIELD(float, pz);
    FIELD(float, qx);
    FIELD(float, qy, Indexed{"height"}); // storeys are read by it
    FIELD(float, qz);
    FIELD(int, len); // size of its shape
    FIELD(QString, bestview);

    QVector3D Position() const { return (BoundingMin() + BoundingMax()) / 2; }
    QVector3D BoundingMin() const { return {px, py, pz}; }
    QVector3D BoundingMax() const { return {qx, qy, qz}; }
    std::optional<BestView> GetBestView() const;

    // Two readings of one component are the same component.
    friend bool operator==(const J_v2componets_min &a, const J_v2componets_min &b)
    {
        return a.guid == b.guid;
    }
    friend size_t qHash(const J_v2componets_min &component, size_t seed = 0)
    {
        return qHash(component.guid, seed);
    }
};
