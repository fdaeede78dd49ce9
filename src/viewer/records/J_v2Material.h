#pragma once

#include "core/replies/J_ServerResponseBase_V2.h"
#include "platform/data/DateTime.h"
#include "platform/data/OrderedMap.h"
#include "platform/data/Record.h"

// A material of components, stored as a DB_v2Style.
struct J_v2Material : J_ServerResponseBase_V2 {
    struct ExtraData {
        struct prop {
            RECORD(prop)
            FIELD(QString, type);
            FIELD(QString, name);
            FIELD(QString, value);
        };

        RECORD(ExtraData)
        FIELD(int, ID);
        FIELD(QString, Name);
        FIELD(QString, UniqueId);
        FIELD(QString, color);           // "red,green,blue" or with alpha
        FIELD(TextMap<QString>, images); // pictures by purpose
        FIELD(QList<prop>, props);
        FIELD_SET(DateTime, LastModify, DateTime::utcNow());
        FIELD(int, relatedbuilding);
        FIELD(QString, Filename);
    };

    RECORD(J_v2Material)
    FIELD(QString, guid);
    FIELD(QString, filename); // guid of its file
    FIELD(QString, bimid);
    FIELD(QString, name);
    FIELD(ExtraData, extra);
};
