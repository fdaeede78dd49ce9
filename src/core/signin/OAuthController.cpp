#include "core/signin/OAuthController.h"

#include "core/signin/UserSession.h"

void OAuthController::Logout()
{
    OauthCode = "";
    UserSettingInstance().Token = {};
    UserSession::end();
}
