#pragma once

#include "core/settings/UserSetting.h"

#include <QSet>

// The signed-in user with their rights, and the current module and community. UserSetting stores them.
class CurrentUser {
public:
    // The current module. There is none in the login scene.
    enum HomeType { NA = 0, RSC = 1, AST = 2 };
    static inline HomeType homeType = NA;
    static inline const QString CODE_rsc = "rsc"; // code of the repair module in the user's rights
    static inline const QString CODE_ast = "inventory";

    static UserSetting &UserSettingInstance();
    static const J_User &User();
    static const J_Token &Token(); // the newcomer's, if they have one

    // Somebody who signs in on the portal's page, until they get in or are forgotten. Their token isn't
    // stored, or the next user would get in by it.
    struct Newcomer {
        std::optional<J_Token> token;
        DateTime since; // when the app first showed them the page, or received their code from a browser

        void arrive(); // sets `since`; further attempts don't change it
        // True after ten minutes. They are then forgotten, or the next user could get in under their name.
        bool hasTimedOut() const;
    };
    static inline Newcomer newcomer;

    static QString AutoGetUserFullName();
    static IntMap<QString> &Companies(); // names by company id, including vendors

    // The communities of each module and of the current one. In the asset module, 0 is the whole company.
    static const IntMap<QString> &RSC_COMs();
    static const IntMap<QString> &AST_COMs();
    static const IntMap<QString> &COMs();
    // Replaces the communities of a module. If the current one is lost, its home scene closes at once,
    // because new records would get into another one or none. It stays until the next change if a form has
    // unsaved input, which is then saved there. At a start, the community that would have opened is lost.
    static void changeCommunities(HomeType module, IntMap<QString> received);
    static void forgetCommunities();
    // True if the servers have returned the communities of this module since the sign-in or the app's start,
    // and this one isn't among them.
    static bool hasLost(HomeType module, int community);
    // Empty if no user of this device has worked there.
    static QString nameOf(int community);
    // The message about the lost right to a community, or to a module there if the user still has the other
    // one.
    static QString lostText(HomeType module, int community);
    static inline std::function<bool()> hasInput = [] { return false; }; // set by the app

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

    // True if the user has the right to an action of a controller in the repair back end.
    enum CNms { Def = 1, Rsc = 2, Validate = 3, Maintain = 4 };
    static bool short_can_rsc(CNms controller, const QString &action);

    // Opens the home scene of the current module. If the module has no communities, opens the other one, or
    // "Login" if that has none either.
    static void LoadSceneAuto();
    static QString ByteArrayToString(const QByteArray &bytes) { return bytes.toHex().toUpper(); }

private:
    static inline QSet<HomeType> s_received; // the modules whose communities the servers have returned
};
