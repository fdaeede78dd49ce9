/*
 * Pairs the user's full name with the community's, looked up by its ID.
 */
#include "shell/pages/UIHellper.h"

#include "core/signin/OAuthController.h"

std::pair<QString, QString> UIHellper::GetUserInfo()
{
    return {OAuthController::AutoGetUserFullName(),
            OAuthController::COMs().value(OAuthController::COMID(), "")};
}
