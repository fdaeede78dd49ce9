#pragma once

#include "core/replies/J_ServerResponse.h"

#include <QList>

// The file names that the server gave to one or several uploaded pictures.
struct J_ImageUpload : Tovrin::J_ServerResponseBase {
    RECORD(J_ImageUpload)
    FIELD(QString, name);
};

struct J_ImageUpload_Multi : Tovrin::J_ServerResponseBase {
    struct J_ImageUpload_inner {
        RECORD(J_ImageUpload_inner)
        FIELD(QString, name);
    };

    RECORD(J_ImageUpload_Multi)
    FIELD(QList<J_ImageUpload_inner>, names);
};
