#include "core/signin/UserSession.h"

#include "core/signin/CurrentUser.h"
#include "core/signin/PortalPage.h"
#include "core/signin/SignInSignals.h"
#include "platform/net/HttpClient.h"
#include "platform/web/WebStorage.h"

void UserSession::forgetWork()
{
    SignInSignals::loggedOut.raise();
    CurrentUser::forgetCommunities();
    CurrentUser::UserSettingInstance().com_inhabitants.reset();
    HttpClient::clearCookies();
}

void UserSession::end()
{
    endTasks();
    forgetWork();
    CurrentUser::newcomer = {};
    CurrentUser::UserSettingInstance().Token = {};
    CurrentUser::UserSettingInstance().User = {};
    CurrentUser::UserSettingInstance().SaveBeside();
    PortalPage::EndWebView();
    WebStorage::clear();
}

// Leaves the home scene, as new records wouldn't belong to any community.
void UserSession::expel()
{
    end();
    if (std::exchange(CurrentUser::homeType, CurrentUser::NA) != CurrentUser::NA)
        CurrentUser::LoadSceneAuto();
}
