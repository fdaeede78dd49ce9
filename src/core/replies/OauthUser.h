#pragma once

#include "platform/data/Record.h"

// A person in the database of a company back end.
struct OauthUser {
    RECORD(OauthUser)
    FIELD(int, company_id);
    FIELD(QString, company_name);
    FIELD(QString, account);
    FIELD(QString, username);
    FIELD(int, sex);
    FIELD(QString, job);
    FIELD(QString, telephone);
    FIELD(QString, phone);
    FIELD(QString, email);
};
