#pragma once

#include "storage/records/LO_Notification.h"

struct J_NotificationExtra {
    RECORD(J_NotificationExtra)
    FIELD(QString, id); // id of the repair report
    FIELD(QString, type);
    FIELD(QString, comid);
};

struct J_NotificationPayload {
    RECORD(J_NotificationPayload)
    FIELD(QString, title);
    FIELD(QString, body);
    FIELD(std::optional<J_NotificationExtra>, extra);
};

// A message of the push server.
struct J_Notification {
    RECORD(J_Notification)
    FIELD(QString, pk);
    FIELD(QString, bundleid);
    FIELD(QString, subscriber);
    FIELD(std::optional<J_NotificationPayload>, payload);
    FIELD(bool, sent);
    FIELD(bool, opened);
    FIELD(DateTime, createtime);
    FIELD(DateTime, updatetime);

    explicit operator LO_Notification() const; // converts times to local time
};
