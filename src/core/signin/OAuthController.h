#pragma once

#include "core/settings/UserSetting.h"
#include "platform/time/Task.h"

#include <QColor>
#include <QMap>

class HttpReply;
struct HttpRequest;

// Who is signed in, with which rights, in which module and community; the ways in and out; and the pages of
// the web that need the sign-in. All of it is kept in UserSetting.
class OAuthController {
public:
    // The module that runs. The login scene runs none.
    enum HomeType { NA = 0, RSC = 1, AST = 2 };
    static inline HomeType homeType = NA;
    static inline const QString CODE_rsc = "rsc"; // of repairs in the rights
    static inline const QString CODE_ast = "inventory";

    static UserSetting &UserSettingInstance();
    static const J_User &User();
    static const J_Token &Token();
    static QString AutoGetUserFullName();
    static IntMap<QString> &Companies(); // names by company id, vendors too

    // Communities of each module and of the one that runs. In the asset module 0 is the whole company.
    static const IntMap<QString> &RSC_COMs();
    static const IntMap<QString> &AST_COMs();
    static const IntMap<QString> &COMs();

    // The current community. One that the running module doesn't offer gives way to the first that it does.
    static int COMID();
    static void SetCOMID(int id); // ignored unless the running module offers it
    static QString COMName();
    static int AssetCompanyID(); // the company, or 0 while a community is chosen

    // What is known of the current community; empty where nothing is.
    static const J_User::J_buildings &BuildingNow();
    static const TextMap<UserSetting::InhabitantsData::HidData> &inhabitantsData(); // by house
    static const J_Agent::CRMCom &crmRoomUserData();
    static const QList<UserSetting::AstStaffName> &astStaffName();
    static const QList<UserSetting::AstDepartmentName> &astDepartmentName();
    static const TextMap<OauthUser> &userRepositoryData(); // by account
    static const TextMap<OauthUser> &posterRepositoryData();

    static void LoadSceneAuto(); // the home scene of the running module, or "Login"
    static void Logout();
    static QString ByteArrayToString(const QByteArray &bytes) { return bytes.toHex().toUpper(); }

    // Signing in at the portal. Progress comes as translated texts; `finish` is called once, with whether a
    // user is signed in. A call while one runs is ignored.
    using Message = std::function<void(const QString &text, const QColor &color)>;
    using Finish = std::function<void(bool success)>;
    static void CheckLogin(Message msg_callback, Finish finish_callback);
    static void CheckLogin(const QString &code, Message msg_callback, Finish finish_callback);
    static Task CheckLoginCo(Message msg_callback, Finish finish_callback);
    static inline double Patience = 8;    // seconds that a stored user waits; the answers may come later
    static TaskOf<bool> TryRenew();       // an expired token; before every synchronisation
    static inline QString OauthCode = ""; // the last one that the portal gave

    // Its steps. Those that answer say whether anybody answered them.
    static void ShowLoginPage();
    static Task RetriveToken();
    static TaskOf<bool> RenewToken();
    static Task RetriveUser(bool KeepRenew);
    // With those that are known if the portal can't tell them.
    static TaskOf<bool> Fetch_softwares(J_User::J_buildings *building, J_User::Softwares known);

    // Signing in at the company back ends, which remember it in cookies, and fetching what they know of the
    // user's work: for the current community its residents and users, at a sign-in the residents of all.
    enum ResidentsMode { NoResidents = 0, OfCommunity = 1, OfAll = 2 };
    static TaskOf<bool> LoginRSC(Finish onFinish, ResidentsMode fetchInhList);
    static TaskOf<bool> LoginClib(); // the component library

    // What a sign-in asked last, a page or a service, did answer: if it failed, only another one helps, and
    // empty lists mean missing rights.
    static inline bool Answered = false;

    // What to tell of a request that failed: this text, unless only another sign-in helps.
    static QString FailureText(const QString &text);

    // Whether the portal lets the user do what a controller of the repair back end offers.
    enum CNms { Def = 1, Rsc = 2, Validate = 3, Maintain = 4 };
    static bool short_can_rsc(CNms controller, const QString &action);

    // Pages of the web. With `WebLogin` the portal's main page comes first, so that the user is signed in.
    // `OnClosed` is called once the view is closed, if a page was seen by then; `OnFailed` if it had to be,
    // since nobody answered.
    static void OpenURL(const QString &URL, bool WebLogin, std::function<void()> OnClosed = {},
                        std::function<void()> OnFailed = {});
    static void EndWebView();
    static inline bool WebViewActive = false; // until it is closed or the portal sent its answer
    static inline QString LastURL = "";

private:
    struct Agents; // how the back ends took a sign-in

    static void forgetWork(); // what the last user could see isn't the next one's
    static void forgetUser();
    static void expelUser();             // whom a server no longer knows
    static inline int s_departures = 0;  // what was begun for a user ends with the next one
    static inline QString s_spent = "";  // the access token that the portal refused to renew, the last time
    static bool hasRunOut();             // nothing renews the token any more
    static inline bool s_isTold = false; // who the user is, since the last code came
    static bool isAdmitted();            // to some community
    static TaskOf<bool> signIn(Message msg_callback);
    static Task identify(Message msg_callback);
    static Task waitFor(Task step);
    static Task renew(std::shared_ptr<bool> isAnswered);
    static Task fetchRights(J_User *user); // in its buildings; what can't be had stays as it was stored
    static Task loginAssets(std::shared_ptr<Agents> agents);
    static Task loginRepair(ResidentsMode fetchInhList, std::shared_ptr<Agents> agents);
    static TaskOf<bool> fetchInhabitants(int community, std::shared_ptr<Agents> agents);

    // Sends a request in the user's name. The first refusal renews the token, which may have been revoked.
    static TaskOf<std::shared_ptr<HttpReply>> ask(HttpRequest request);

    static void OnWebMessage(const QMap<QString, QString> &arguments);
    static void OnWebPageFinished(int status, const QString &URL);
    static void OnWebPageError(int code, const QString &message);
    static void OnWebShouldClose();
    static void OnWebKeyCode(int key);
    static Task WaitAndLoad();
};
