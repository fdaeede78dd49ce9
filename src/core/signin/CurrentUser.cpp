#include "core/signin/CurrentUser.h"

#include "core/settings/MainSetting.h"
#include "core/signin/SignInSignals.h"
#include "core/texts/Translator.h"
#include "core/tools/Collections.h"
#include "core/tools/CurrentCommunity.h"
#include "core/tools/Debug2.h"
#include "platform/tree/Scenes.h"

namespace {

// The entry of the current community, or an empty one.
template<class Value> const Value &ofCommunity(const std::optional<IntMap<Value>> &values)
{
    static const Value empty;
    const int community = CurrentUser::COMID();
    const Value *found = values ? values->find(community) : nullptr;
    return found ? *found : empty;
}

} // namespace

// Rights and folders use the community, but are in lower layers than the sign-in.
static const auto s_community = CurrentCommunity::id = CurrentUser::COMID;

UserSetting &CurrentUser::UserSettingInstance() { return SettingFile::Setting<UserSetting>(); }

const J_User &CurrentUser::User() { return UserSettingInstance().User; }

const J_Token &CurrentUser::Token() { return newcomer.token ? *newcomer.token : UserSettingInstance().Token; }

void CurrentUser::Newcomer::arrive()
{
    if (!since.isSet())
        since = DateTime::now();
}

bool CurrentUser::Newcomer::hasTimedOut() const
{
    constexpr int patience = 600; // seconds
    // Timers stand still while the device sleeps. If its clock was put back, the time is unknown.
    const DateTime now = DateTime::now();
    return since.isSet() && (now < since || now >= since.addSeconds(patience));
}

QString CurrentUser::AutoGetUserFullName()
{
    return User().username.isEmpty() ? User().account : User().username;
}

IntMap<QString> &CurrentUser::Companies() { return UserSettingInstance().Companies; }

const IntMap<QString> &CurrentUser::RSC_COMs() { return UserSettingInstance().RSC_COMs; }

const IntMap<QString> &CurrentUser::AST_COMs() { return UserSettingInstance().AST_COMs; }

const IntMap<QString> &CurrentUser::COMs()
{
    static const IntMap<QString> none;
    return homeType == RSC ? RSC_COMs() : homeType == AST ? AST_COMs() : none;
}

void CurrentUser::changeCommunities(HomeType module, IntMap<QString> received)
{
    UserSetting &setting = UserSettingInstance();
    IntMap<QString> &known = module == RSC ? setting.RSC_COMs : setting.AST_COMs;
    for (const IntMap<QString> *communities : {&known, &received})
        Tovrin::Utility::AddRangeOverride(setting.KnownCOMs, *communities);
    s_received.insert(module);
    const bool isStart = homeType == NA;
    const HomeType open = !isStart ? homeType : setting.RSC_COMs.isEmpty() ? AST : RSC;
    const int community = setting.COMID;
    const bool isLost = module == open && known.contains(community) && !received.contains(community);
    const bool stays = isLost && hasInput();
    if (stays)
        received.insert(community, known.value(community));
    known = std::move(received);
    if (!isLost || stays)
        return;
    if (!isStart) // otherwise the login scene loads the next one
        LoadSceneAuto();
    SignInSignals::communityLost.raise(module, community);
}

void CurrentUser::forgetCommunities()
{
    UserSettingInstance().RSC_COMs.clear();
    UserSettingInstance().COMsWithoutRights.clear();
    UserSettingInstance().AST_COMs.clear();
    s_received.clear();
}

bool CurrentUser::hasLost(HomeType module, int community)
{
    const IntMap<QString> &communities = module == RSC ? RSC_COMs() : AST_COMs();
    return s_received.contains(module) && !communities.contains(community);
}

QString CurrentUser::nameOf(int community) { return UserSettingInstance().KnownCOMs.value(community); }

QString CurrentUser::lostText(HomeType module, int community)
{
    QStringList place{nameOf(community)};
    if ((module == RSC ? AST_COMs() : RSC_COMs()).contains(community))
        place << (module == RSC ? "[[修繕售服]]" : "[[資產管理]]");
    place.removeAll(QString());
    if (place.isEmpty())
        return Translator::Translate("[[您沒有該社區的權限]]");
    return Translator::Translate("[[您沒有「{0}」的權限]]")
        .replace("{0}", Translator::Translate(place.join(' ')));
}

int CurrentUser::COMID()
{
    UserSetting &setting = UserSettingInstance();
    const IntMap<QString> &offered = COMs();
    if (offered.contains(setting.COMID))
        return setting.COMID;
    const int first = offered.isEmpty() ? 0 : offered.begin()->key;
    if (first == setting.COMID)
        return first;
    setting.COMID = first;
    Debug2::LogFormat("Force Set COM to {0}", {first});
    SignInSignals::communityChanged.raise();
    setting.SaveBeside();
    return first;
}

void CurrentUser::SetCOMID(int id)
{
    Debug2::LogFormat("Try Switch COM to {0}", {id});
    if (!COMs().contains(id))
        return;
    Debug2::LogFormat("Switch COM to {0}", {id});
    UserSettingInstance().COMID = id;
    SignInSignals::communityChanged.raise();
    UserSettingInstance().SaveBeside();
}

QString CurrentUser::COMName() { return RSC_COMs().value(COMID(), ""); }

int CurrentUser::AssetCompanyID(int community) { return community ? 0 : User().company_id; }

const J_User::J_buildings &CurrentUser::BuildingNow()
{
    static const J_User::J_buildings none;
    const J_User::J_buildings *building = User().building(COMID());
    return building ? *building : none;
}

const TextMap<UserSetting::InhabitantsData::HidData> &CurrentUser::inhabitantsData()
{
    return ofCommunity(UserSettingInstance().com_inhabitants).data;
}

const J_Agent::CRMCom &CurrentUser::crmRoomUserData()
{
    return ofCommunity(UserSettingInstance().com_crm_users);
}

const QList<UserSetting::AstStaffName> &CurrentUser::astStaffName()
{
    return ofCommunity(UserSettingInstance().com_staff_names);
}

const QList<UserSetting::AstDepartmentName> &CurrentUser::astDepartmentName()
{
    return ofCommunity(UserSettingInstance().com_department_names);
}

const TextMap<OauthUser> &CurrentUser::userRepositoryData()
{
    return ofCommunity(UserSettingInstance().com_UserRepository).data;
}

const TextMap<OauthUser> &CurrentUser::posterRepositoryData()
{
    return ofCommunity(UserSettingInstance().com_PosterRepository).data;
}

void CurrentUser::LoadSceneAuto()
{
    if (homeType != NA && COMs().isEmpty()) {
        homeType = !RSC_COMs().isEmpty() ? RSC : !AST_COMs().isEmpty() ? AST : NA;
        SignInSignals::communityChanged.raise(); // even if both modules have the same one
    }
    SignInSignals::homeLoading.raise();
    Scenes::load(homeType == AST ? "Home_ast" : homeType == RSC ? "Home" : "Login");
}

bool CurrentUser::short_can_rsc(CNms controller, const QString &action)
{
    const auto &permissions = SettingFile::Setting<MainSetting>().route_permission_define;
    if (!permissions)
        return false;
    const J_Agent::ControllerPerm none;
    const J_Agent::ControllerPerm &map = controller == Def        ? permissions->DefController
                                         : controller == Rsc      ? permissions->RscController
                                         : controller == Validate ? permissions->ValidateController
                                         : controller == Maintain ? permissions->MaintainController
                                                                  : none;
    return User().can(CODE_rsc, map.findActionMapping(action));
}
