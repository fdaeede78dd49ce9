#pragma once

#include "core/replies/J_ServerResponseBase_V2.h"
#include "platform/data/Record.h"

// A mesh. Components refer to it by its hash and can share it. See ToMesh().
struct J_v2MeshInstance : J_ServerResponseBase_V2 {
    struct MeshI {
        RECORD(MeshI)
        FIELD(QByteArray, UVContents); // Base64 in JSON
        FIELD(QByteArray, VectContents);
        FIELD(int, GraphicsStyleId);
        FIELD(int, MaterialElementId); // key of its DB_v2Style
    };

    RECORD(J_v2MeshInstance)
    FIELD(QString, hash);
    FIELD(MeshI, mesh);
};
