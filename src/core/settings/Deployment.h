#pragma once

#include "platform/data/Record.h"

// Server addresses and client settings of a customer, from the file given at the start of the app.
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
    // Encrypts "user.save"; files written with another key can't be read.
    FIELD_SET(QString, file_key, "GlomaDri");
    FIELD_SET(QString, file_iv, "Brim Tol");

    static const Deployment &current();

    // Returns null, or a line with the file and the error. After an error the current deployment stays.
    static QString Load(const QString &path);
};
