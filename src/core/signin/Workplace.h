#pragma once

#include "core/signin/OAuthController.h"

// Who works, and for which community. Whatever outlasts a change of either keeps the one that it began with.
struct Workplace {
    QString account = OAuthController::User().account;
    int community = OAuthController::COMID();
    int company = OAuthController::AssetCompanyID(); // 0 while a community is chosen
};
