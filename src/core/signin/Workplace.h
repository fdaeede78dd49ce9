#pragma once

#include "core/signin/OAuthController.h"

// The user and community of a task, by default the current ones. Tasks that may continue after a change of
// either keep the initial values.
struct Workplace {
    QString account = OAuthController::User().account;
    int community = OAuthController::COMID();
    int company = OAuthController::AssetCompanyID(community); // 0 if a community is selected
};
