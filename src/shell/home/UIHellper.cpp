/*
 * Gives the user's full name and the name of the selected community, which is empty if the current
 * id isn't among the offered ones.
 */
#include "home/UIHellper.h"

#include "signin/OAuthController.h"

std::pair<QString, QString> UIHellper::GetUserInfo()
{
    return {OAuthController::AutoGetUserFullName(),
            OAuthController::COMs().value(OAuthController::COMID(), "")};
}
