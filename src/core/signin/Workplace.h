#pragma once

#include "core/signin/OAuthController.h"

// The user and community of a task. Tasks that may continue after a change of either keep the initial values.
struct Workplace {
    QString account = OAuthController::User().account;
    int community = OAuthController::COMID();
    int company = OAuthController::AssetCompanyID(); // 0 if a community is selected
};
