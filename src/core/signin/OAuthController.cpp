/*
 * Signs out: an unexchanged code is dropped before the session ends.
 */
#include "core/signin/OAuthController.h"

#include "core/signin/UserSession.h"

void OAuthController::Logout()
{
    OauthCode = "";
    UserSession::end();
}
