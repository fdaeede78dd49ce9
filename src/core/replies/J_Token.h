#pragma once

#include "platform/data/DateTime.h"
#include "platform/data/Record.h"

// The portal's tokens.
struct J_Token {
    enum Token_State { empty = 0, renew_required = 1, valid = 2 };

    RECORD(J_Token)
    FIELD(QString, token_type);
    FIELD(int, expires_in); // seconds
    FIELD(QString, access_token);
    FIELD(QString, refresh_token);
    FIELD(DateTime, last_mod); // local time of arrival, which the portal doesn't send
    COMPUTED(Token_State, token_State);
};
