#pragma once

#include "platform/data/Record.h"

// Addresses and client settings of one customer, from the file that the app is started with.
struct Deployment {
    RECORD(Deployment)
    FIELD(QString, portal); // ends with "/"
    FIELD(QString, client_id);
    FIELD(QString, client_secret);
    FIELD(QString, redirect_uri);
    FIELD(QString, component_key);
    FIELD(QString, file_server);
    FIELD(QString, push_server);
    FIELD(QString, push_token);
    FIELD_SET(QString, file_key, "GlomaDri"); // of "user.save"; another one can't read it
    FIELD_SET(QString, file_iv, "Brim Tol");

    static const Deployment &current();

    // Null, or one line that names the file and what is wrong; then the current one stays.
    static QString Load(const QString &path);
};
