#pragma once

#include "storage/records/LO_Notification.h"

// A message as the push server sends it.
struct J_Notification {
    struct Payload {
        struct Extra {
            RECORD(Extra)
            FIELD(QString, id); // of the repair report
            FIELD(QString, type);
            FIELD(QString, comid);
        };

        RECORD(Payload)
        FIELD(QString, title);
        FIELD(QString, body);
        FIELD(std::optional<Extra>, extra);
    };

    RECORD(J_Notification)
    FIELD(QString, pk);
    FIELD(QString, bundleid);
    FIELD(QString, subscriber);
    FIELD(std::optional<Payload>, payload);
    FIELD(bool, sent);
    FIELD(bool, opened);
    FIELD(DateTime, createtime);
    FIELD(DateTime, updatetime);

    explicit operator LO_Notification() const; // in local time; what is missing stays empty
};
