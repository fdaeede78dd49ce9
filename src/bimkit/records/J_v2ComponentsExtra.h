#pragma once

#include "bimkit/records/J_Vector.h"

// A part of a component's shape, placed by its own transformation.
struct J_v2Mesh {
    struct mTransform {
        RECORD(mTransform)
        FIELD(float, Scale);
        FIELD(J_Vector, BasisY);
        FIELD(J_Vector, BasisZ);
        FIELD(J_Vector, Origin);
        FIELD(float, Determinant); // negative if the part is mirrored
    };

    RECORD(J_v2Mesh)
    FIELD(J_Vector, BBMax);
    FIELD(J_Vector, BBMin);
    FIELD(QList<QString>, Meshes); // hashes of its meshes, which components can share
    FIELD(J_Vector, Centroid);
    FIELD(mTransform, transform);
    FIELD(int, GraphicsStyleId);
};

// The parameters and shapes that a component refers to.
struct J_v2ComponentsExtra {
    RECORD(J_v2ComponentsExtra)
    FIELD(QList<QString>, propreties); // hashes of its parameters
    FIELD(QList<int>, materials);
    FIELD(QList<J_v2Mesh>, meshes);
};
