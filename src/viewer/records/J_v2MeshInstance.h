#pragma once

#include "core/replies/J_ServerResponseBase_V2.h"
#include "platform/data/Record.h"

// A shape that components share by its hash. ToMesh() reads it.
struct J_v2MeshInstance : J_ServerResponseBase_V2 {
    struct MeshI {
        RECORD(MeshI)
        FIELD(QByteArray, UVContents); // Base64 in JSON
        FIELD(QByteArray, VectContents);
        FIELD(int, GraphicsStyleId);
        FIELD(int, MaterialElementId); // the DB_v2Style that it wears
    };

    RECORD(J_v2MeshInstance)
    FIELD(QString, hash);
    FIELD(MeshI, mesh);
};
