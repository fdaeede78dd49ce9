#pragma once

#include "core/replies/J_User.h"

// The portal's response with the signed-in user.
struct J_SSO_Returnval {
    RECORD(J_SSO_Returnval)
    FIELD(QString, result);
    FIELD(std::optional<J_User>, data);
};
