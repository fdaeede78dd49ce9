#pragma once

#include "core/settings/UserSetting.h"
#include "platform/time/Task.h"

#include <QColor>
#include <QMap>

class HttpReply;
struct HttpRequest;

// The signed-in user with their rights, module and community, the sign-in and logout, and web pages that need
// the sign-in. The state is stored in UserSetting.
class OAuthController {
public:
    // The current module. There is none in the login scene.
    enum HomeType { NA = 0, RSC = 1, AST = 2 };
    static inline HomeType homeType = NA;
    static inline const QString CODE_rsc = "rsc"; // code of the repair module in the user's rights
    static inline const QString CODE_ast = "inventory";

    static UserSetting &UserSettingInstance();
    static const J_User &User();
    static const J_Token &Token();
    static QString AutoGetUserFullName();
    static IntMap<QString> &Companies(); // names by company id, including vendors

    // The communities of each module and of the current one. In the asset module, 0 is the whole company.
    static const IntMap<QString> &RSC_COMs();
    static const IntMap<QString> &AST_COMs();
    static const IntMap<QString> &COMs();

    // The current community. If the current module doesn't offer it, this selects the module's first one.
    static int COMID();
    static void SetCOMID(int id); // ignored if the current module doesn't offer it
    static QString COMName();
    static int AssetCompanyID(int community = COMID()); // the company, or 0 if a community is selected

    // Data of the current community; empty if unknown.
    static const J_User::J_buildings &BuildingNow();
    static const TextMap<UserSetting::InhabitantsData::HidData> &inhabitantsData(); // by house
    static const J_Agent::CRMCom &crmRoomUserData();
    static const QList<UserSetting::AstStaffName> &astStaffName();
    static const QList<UserSetting::AstDepartmentName> &astDepartmentName();
    static const TextMap<OauthUser> &userRepositoryData(); // by account
    static const TextMap<OauthUser> &posterRepositoryData();

    static void LoadSceneAuto(); // opens the home scene of the current module, or "Login"
    static void Logout();
    static QString ByteArrayToString(const QByteArray &bytes) { return bytes.toHex().toUpper(); }

    // Signs in at the portal. `msg_callback` gets translated progress texts, and `finish_callback` is called
    // once with the result. Calls during a sign-in are ignored.
    using Message = std::function<void(const QString &text, const QColor &color)>;
    using Finish = std::function<void(bool success)>;
    static void CheckLogin(Message msg_callback, Finish finish_callback);
    static void CheckLogin(const QString &code, Message msg_callback, Finish finish_callback);
    static Task CheckLoginCo(Message msg_callback, Finish finish_callback);
    // Seconds that a stored user waits for responses, which may arrive later.
    static inline double Patience = 8;
    static TaskOf<bool> TryRenew();       // renews an expired token; called before every synchronisation
    static inline QString OauthCode = ""; // the last code from the portal

    // The steps of the sign-in. Their results tell whether there was a response.
    static void ShowLoginPage();
    static Task RetriveToken();
    static TaskOf<bool> RenewToken();
    static Task RetriveUser(bool KeepRenew);
    // Fetches the rights for a building. Uses `known` if that fails, but not if the portal refuses access.
    static TaskOf<bool> Fetch_softwares(J_User::J_buildings *building, J_User::Softwares known);

    // Signs in at the company back ends, which use cookies, and fetches the data for the user's work: the
    // residents and users of the current community or, at a sign-in, the residents of all.
    enum ResidentsMode { NoResidents = 0, OfCommunity = 1, OfAll = 2 };
    static TaskOf<bool> LoginRSC(Finish onFinish, ResidentsMode fetchInhList);
    static TaskOf<bool> LoginClib(); // signs in at the component library

    // True if the last page or service of a sign-in responded. If the sign-in failed anyway, the user must
    // sign in again, and empty lists mean missing rights.
    static inline bool Answered = false;

    // The message for a failed request: `text`, unless the user must sign in again.
    static QString FailureText(const QString &text);

    // True if the user has the right to an action of a controller in the repair back end.
    enum CNms { Def = 1, Rsc = 2, Validate = 3, Maintain = 4 };
    static bool short_can_rsc(CNms controller, const QString &action);

    // Opens a web page. With `WebLogin` the portal's main page is loaded first, so that the user is signed
    // in. `OnClosed` is called when the view is closed after a page was visible, `OnFailed` if a page can't
    // be loaded, which closes the view.
    static void OpenURL(const QString &URL, bool WebLogin, std::function<void()> OnClosed = {},
                        std::function<void()> OnFailed = {});
    static void EndWebView();
    static inline bool WebViewActive = false; // true until the view is closed or the portal has responded
    static inline QString LastURL = "";

private:
    struct Agents; // results of a sign-in at the back ends

    static void forgetWork(); // deletes the data of the last user's work
    static void forgetUser();
    static void expelUser();            // an automatic logout, for example because the account was deleted
    static inline int s_departures = 0; // incremented at each logout, so that running tasks can stop
    static inline QString s_spent = ""; // the last access token that the portal refused to renew
    // The last token that replaced a refused one. If it is refused as well, the user has no right.
    static inline QString s_renewed = "";
    static bool hasRunOut();             // true if the token can't be renewed
    static inline bool s_isTold = false; // the user has been identified since the last code
    static bool isAdmitted();            // true if the user may open at least one community
    static TaskOf<bool> signIn(Message msg_callback);
    static Task identify(Message msg_callback);
    static Task waitFor(Task step);
    static Task renew(std::shared_ptr<bool> isAnswered);
    static Task fetchRights(J_User *user); // for all buildings; keeps stored rights if a request fails
    static Task loginAssets(std::shared_ptr<Agents> agents);
    static Task loginRepair(ResidentsMode fetchInhList, std::shared_ptr<Agents> agents);
    static TaskOf<bool> fetchInhabitants(int community, std::shared_ptr<Agents> agents);

    // Sends a request with the user's token. If it is refused, renews the token and tries again, because the
    // token may have been revoked. Refusals renew it only once in each synchronisation.
    static TaskOf<std::shared_ptr<HttpReply>> ask(HttpRequest request);

    static void OnWebMessage(const QMap<QString, QString> &arguments);
    static void OnWebPageFinished(int status, const QString &URL);
    static void OnWebPageError(int code, const QString &message);
    static void OnWebShouldClose();
    static void OnWebKeyCode(int key);
    static Task WaitAndLoad();
};
