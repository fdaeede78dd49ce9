#include "core/signin/BackEnds.h"

#include "core/replies/J_ServerResponseBase_Convert.h"
#include "core/settings/MainSetting.h"
#include "core/signin/CurrentUser.h"
#include "core/signin/J_Ast_Agent.h"
#include "core/signin/PortalToken.h"
#include "core/signin/UserRights.h"
#include "core/signin/UserSession.h"
#include "core/tools/Collections.h"
#include "core/tools/Debug2.h"
#include "core/tools/TaskHost.h"
#include "platform/data/JsonWriter.h"
#include "platform/net/HttpClient.h"
#include "platform/time/Tasks.h"

namespace {

constexpr auto apiLogin = "v1/login/api-login";

// True if the user has no right. This also counts as a response.
bool refused(const HttpReply &reply)
{
    constexpr int unauthorized = 401, forbidden = 403;
    return PortalToken::isRefusal(reply, {unauthorized, forbidden});
}

template<class T> std::optional<T> received(const QString &whose, const HttpReply &reply)
{
    if (!reply.succeeded())
        return {};
    Debug2::LogFormat("{0}: {1} bytes", {whose, reply.body().size()});
    return J_ServerResponseBase_Convert::ToV2<T>(reply.body());
}

// Converts backslashes, and removes slashes at both ends.
QString cleaned(QString path)
{
    path.replace('\\', '/');
    while (path.startsWith('/'))
        path.remove(0, 1);
    while (path.endsWith('/'))
        path.chop(1);
    return path.isNull() ? "" : path;
}

IntMap<J_Agent::CRMCom> byCommunity(const J_Agent::CRMAll &residents)
{
    IntMap<J_Agent::CRMCom> communities;
    for (const auto &[key, community] : residents) {
        bool isNumber = false;
        if (const int id = key.toInt(&isNumber); isNumber)
            communities.insert(id, community);
    }
    return communities;
}

UserSetting::UserRepositoryData byAccount(const QList<OauthUser> &users)
{
    UserSetting::UserRepositoryData repository;
    for (const OauthUser &user : users) {
        if (!repository.data.contains(user.account))
            repository.data.insert(user.account, user);
    }
    return repository;
}

template<class Value> IntMap<Value> &made(std::optional<IntMap<Value>> &map)
{
    return map ? *map : map.emplace();
}

void store(const J_Agent &agent)
{
    auto &device = SettingFile::Setting<MainSetting>();
    device.Remote_Repair_Pic = cleaned(agent.Params.img_url) + '/';
    device.Remote_Facilities_Attachment = cleaned(agent.Params.eq_img_url) + '/';
    device.Remote_Maintaince_Pic = cleaned(agent.Params.mt_log_url) + '/';
    device.Remote_Inventory_Pic = cleaned(agent.Params.inv_img_url) + '/';
    device.sign_host = cleaned(agent.Params.sign_host);
    device.Remote_Patrol_Pic = cleaned(agent.Params.pt_log_url);
    device.route_permission_define = agent.permissions;
    device.SaveBeside();

    UserSetting &user = CurrentUser::UserSettingInstance();
    CurrentUser::changeCommunities(CurrentUser::RSC, agent.COMs);
    Tovrin::Utility::AddRangeOverride(user.Companies, agent.Companies);
    made(user.com_inhabitants);
    made(user.com_UserRepository);
    made(user.com_PosterRepository);
    user.com_crm_users = byCommunity(agent.CRM);
    user.SaveBeside();
}

// Results of a sign-in at the back ends.
struct Agents {
    bool assets = false, repair = false; // back ends that responded
    bool accepted = false;
    bool unanswered = false; // a request got no response
};

Task loginAssets(BackEnds::ResidentsMode fetchInhList, std::shared_ptr<Agents> agents)
{
    const UserSession session;
    // The user's communities in this module depend on their rights. A sign-in has just asked for all of them.
    if (fetchInhList != BackEnds::OfAll)
        co_await UserRights::fetchMissing();
    if (session.isOver())
        co_return;
    HttpRequest request{.url = MainSetting::Remote_Server_Yii_ast() + apiLogin};
    const HttpReplyPtr reply = co_await PortalToken::ask(std::move(request));
    agents->unanswered |= reply->unanswered();
    const std::optional<J_Ast_Agent> agent = received<J_Ast_Agent>("AST", *reply);
    const bool isAgent = agent && (agent->staff_names || agent->department_names);
    UserSetting &setting = CurrentUser::UserSettingInstance();
    // Without all of the user's rights from the portal, their communities in this module are unknown.
    agents->assets = (isAgent && setting.COMsWithoutRights.isEmpty()) || refused(*reply);
    if (!isAgent || session.isOver())
        co_return;

    IntMap<QString> communities;
    if (CurrentUser::User().can(CurrentUser::CODE_ast, "site", 0))
        communities.insert(0, CurrentUser::User().company_name);
    if (CurrentUser::User().buildings) {
        for (const J_User::J_buildings &building : *CurrentUser::User().buildings) {
            if (CurrentUser::User().can(CurrentUser::CODE_ast, "site", building.building_id) &&
                !communities.contains(building.building_id))
                communities.insert(building.building_id, building.building_name);
        }
    }
    CurrentUser::changeCommunities(CurrentUser::AST, communities);
    setting.com_staff_names.emplace(agent->staff_names.value_or(J_Ast_Agent::Staff()));
    setting.com_department_names.emplace(agent->department_names.value_or(J_Ast_Agent::Departments()));
    setting.SaveBeside();
    Debug2::Log("User Get on Asset : " + JsonWriter::write(setting.AST_COMs));
}

// The communities whose residents are fetched at a start. Those that are stored for other communities can
// wait for the next synchronisation there.
QList<int> residentsAtStart()
{
    UserSetting &setting = CurrentUser::UserSettingInstance();
    QList<int> communities = setting.RSC_COMs.keys();
    communities.removeIf([&](int id) {
        const UserSetting::InhabitantsData *stored = made(setting.com_inhabitants).find(id);
        // Before the home scene opens, COMID() would select another community.
        return id != setting.COMID && stored && !stored->data.isEmpty();
    });
    return communities;
}

// Also stores the users of the community, if the back end has returned them. False if no other communities
// should be requested.
TaskOf<bool> fetchInhabitants(int community, const J_Agent *users, std::shared_ptr<Agents> agents)
{
    constexpr double patience = 6; // seconds; the residents are optional
    const UserSession session;
    const HttpReplyPtr reply =
        HttpClient::send({.url = MainSetting::Remote_Server() +
                                 "laravel-push/api/inhabitants/member?comid=" + QString::number(community),
                          .headers = {{"Authorization", "Bearer " + CurrentUser::User().access_token}},
                          .silentSeconds = std::min(MainSetting::SilentSeconds, patience)});
    co_await reply->end();
    agents->unanswered |= !reply->reached(); // a slow service doesn't count as unreachable
    const auto inhabitants = received<UserSetting::InhabitantsData>("Inhabitants", *reply);
    UserSetting &setting = CurrentUser::UserSettingInstance();
    if (inhabitants && !session.isOver()) {
        made(setting.com_inhabitants).insert(community, *inhabitants);
        if (users) {
            made(setting.com_UserRepository).insert(community, byAccount(users->usernames));
            made(setting.com_PosterRepository).insert(community, byAccount(users->posters));
        }
    }
    co_return !reply->unanswered() && !session.isOver();
}

Task loginRepair(BackEnds::ResidentsMode fetchInhList, std::shared_ptr<Agents> agents)
{
    const UserSession session;
    const int community = fetchInhList == BackEnds::OfCommunity ? CurrentUser::COMID() : 0;
    HttpRequest request{.method = "POST", .url = MainSetting::Remote_Server_Yii_rsc() + apiLogin};
    if (fetchInhList == BackEnds::OfCommunity)
        request.fields.append({"comid", QString::number(community)});
    const HttpReplyPtr reply = co_await PortalToken::ask(std::move(request));
    agents->unanswered |= reply->unanswered();
    const std::optional<J_Agent> agent = received<J_Agent>("RSC", *reply);
    const bool isAgent = agent && !agent->account.isEmpty(); // otherwise the response describes an error
    agents->repair = isAgent || refused(*reply);
    if (!isAgent || session.isOver())
        co_return;
    if (agent->account != CurrentUser::User().account) {
        UserSession::expel();
        co_return;
    }

    // This must happen first, because the home scene of a new community may open at once.
    if (fetchInhList != BackEnds::OfAll)
        co_await UserRights::fetchNew(agent->COMs);
    if (session.isOver())
        co_return;
    store(*agent);
    if (!CurrentUser::User().access_token.isEmpty()) {
        const bool isOne = fetchInhList == BackEnds::OfCommunity;
        QList<int> communities;
        if (fetchInhList == BackEnds::OfAll)
            communities = residentsAtStart();
        else if (isOne)
            communities << community;
        const J_Agent *users = isOne ? &*agent : nullptr;
        const auto fetch = [&](qsizetype i) { return fetchInhabitants(communities.at(i), users, agents); };
        co_await Tasks::forEach(communities.size(), HttpClient::connectionsPerServer, fetch);
        if (session.isOver())
            co_return;
    }
    CurrentUser::UserSettingInstance().SaveBeside();
    Debug2::Log("User Get on RSC");
    agents->accepted = true;
}

} // namespace

TaskOf<BackEnds::Responses> BackEnds::LoginRSC(Finish onFinish, ResidentsMode fetchInhList)
{
    const auto agents = std::make_shared<Agents>();
    if (CurrentUser::User().user_State() == J_User::valid) {
        const UserSession session;
        const TaskHandle assets = TaskHost::Instance()->start(loginAssets(fetchInhList, agents));
        // Don't wait longer, as the other service may be available.
        co_await ended(assets.ended(), HttpClient::patience / 3);
        if (!session.isOver() && (!agents->unanswered || fetchInhList == OfAll))
            co_await loginRepair(fetchInhList, agents);
        co_await ended(assets.ended());
    }
    if (onFinish)
        onFinish(agents->accepted);
    co_return Responses{!agents->unanswered, agents->assets && agents->repair};
}

TaskOf<bool> BackEnds::LoginClib()
{
    if (CurrentUser::User().user_State() != J_User::valid)
        co_return true;
    const HttpRequest request{.url = MainSetting::Remote_Server_CompYii() + "login/api-login"};
    HttpReplyPtr reply = co_await PortalToken::ask(request);
    if (reply->state() == HttpReply::Failed) // retry after a lost connection
        reply = co_await PortalToken::ask(request);
    if (reply->succeeded())
        Debug2::Log("User Get on Clib");
    co_return reply->state() == HttpReply::Finished;
}
