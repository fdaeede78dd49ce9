#include "HomeController.h"

#include "WelcomeController.h"
#include "settings/MainSetting.h"
#include "signin/OAuthController.h"
#include "tree/Graphics.h"
#include "tree/Scenes.h"

void HomeController::onCreate() { WelcomeController::Ran(this); }

void HomeController::onStart()
{
    Graphics::setText(UserTXT, OAuthController::AutoGetUserFullName());
    Graphics::setText(CommunityTXT, OAuthController::COMs().value(OAuthController::COMID()));
    LogoutBTN->onClick.add(logout);
}

void HomeController::logout()
{
    MainSetting::ClearFolder(MainSetting::TempPath());
    OAuthController::Logout();
    Scenes::load("Login");
}
