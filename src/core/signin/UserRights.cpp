#include "core/signin/UserRights.h"

#include "core/replies/J_ServerResponseBase_Convert.h"
#include "core/settings/MainSetting.h"
#include "core/signin/CurrentUser.h"
#include "core/signin/PortalToken.h"
#include "core/signin/UserSession.h"
#include "core/tools/Debug2.h"
#include "platform/net/HttpClient.h"
#include "platform/time/Tasks.h"

static TaskOf<UserRights::Response> askPortal(QString building, double silentSeconds)
{
    HttpRequest request{.url = MainSetting::Remote_Server() + "building/api/v2/userinfo" + building,
                        .silentSeconds = silentSeconds};
    UserRights::Response response{co_await PortalToken::ask(std::move(request))};
    if (response.reply->succeeded()) {
        const QByteArray body = response.reply->body();
        Debug2::LogFormat("User: {0} bytes", {body.size()});
        response.answer = J_ServerResponseBase_Convert::ToV2<J_SSO_Returnval>(body);
    }
    co_return response;
}

TaskOf<UserRights::Response> UserRights::askForUser(double silentSeconds)
{
    return askPortal({}, silentSeconds);
}

TaskOf<UserRights::Fetched> UserRights::Fetch_softwares(J_User::J_buildings *building, double silentSeconds)
{
    constexpr int forbidden = 403, unknown = 404;
    const Response response = co_await askPortal('/' + QString::number(building->building_id), silentSeconds);
    if (response.isUser()) {
        building->softwares = response.answer->data->softwares;
        Debug2::LogFormat("{0}Fetched", {building->building_id});
        co_return Fetched::Yes;
    }
    if (PortalToken::isRefusal(*response.reply, {forbidden, unknown}))
        co_return Fetched::Yes;
    co_return response.reply->unanswered() ? Fetched::NoResponse : Fetched::No;
}

// False if no other buildings should be requested.
static TaskOf<bool> fetchFor(J_User::J_buildings *building, UserRights::Fetched *fetched, UserSession session)
{
    *fetched = co_await UserRights::Fetch_softwares(building);
    co_return *fetched != UserRights::Fetched::NoResponse && !session.isOver();
}

TaskOf<QList<int>> UserRights::fetchAll(J_User *user)
{
    const UserSession session;
    QList<J_User::J_buildings> &buildings = *user->buildings;
    QList<Fetched> fetched(buildings.size(), Fetched::No);
    const auto fetch = [&](qsizetype i) { return fetchFor(&buildings[i], &fetched[i], session); };
    co_await Tasks::forEach(buildings.size(), HttpClient::connectionsPerServer, fetch);

    const bool isStored = CurrentUser::User().account == user->account;
    QList<int> unknown;
    for (qsizetype i = 0; i < buildings.size(); ++i) {
        if (fetched[i] == Fetched::Yes)
            continue;
        const int id = buildings[i].building_id;
        const J_User::J_buildings *stored = isStored ? CurrentUser::User().building(id) : nullptr;
        if (stored)
            buildings[i].softwares = stored->softwares;
        if (!stored || CurrentUser::UserSettingInstance().COMsWithoutRights.contains(id))
            unknown << id;
    }
    co_return unknown;
}

static void replaceBuilding(J_User &user, const J_User::J_buildings &building)
{
    QList<J_User::J_buildings> &all = user.buildings ? *user.buildings : user.buildings.emplace();
    const auto known = std::ranges::find(all, building.building_id, &J_User::J_buildings::building_id);
    if (known == all.end())
        all.append(building);
    else
        *known = building;
}

// Seconds. The synchronisation can do without the rights in new communities.
static constexpr double patienceForNew = 6;

// False if no other communities should be requested.
static TaskOf<bool> fetchForNew(int community, const J_User *user, UserSession session)
{
    UserSetting &setting = CurrentUser::UserSettingInstance();
    // The portal may never list a community that a back end offers. It then has no rights to fetch.
    if (const J_User::J_buildings *listed = user->building(community)) {
        J_User::J_buildings building = *listed;
        const UserRights::Fetched fetched = co_await UserRights::Fetch_softwares(&building, patienceForNew);
        if (session.isOver() || fetched == UserRights::Fetched::NoResponse)
            co_return false;
        if (fetched == UserRights::Fetched::No)
            co_return true;
        replaceBuilding(setting.User, building);
    }
    setting.COMsWithoutRights.removeOne(community);
    co_return true;
}

static Task fetchIn(QList<int> communities)
{
    const UserSession session;
    if (communities.isEmpty())
        co_return;
    const UserRights::Response response = co_await UserRights::askForUser(patienceForNew);
    if (!response.isUser() || session.isOver())
        co_return;
    const auto fetch = [&](qsizetype i) {
        return fetchForNew(communities.at(i), &*response.answer->data, session);
    };
    co_await Tasks::forEach(communities.size(), HttpClient::connectionsPerServer, fetch);
}

Task UserRights::fetchMissing() { co_await fetchIn(CurrentUser::UserSettingInstance().COMsWithoutRights); }

Task UserRights::fetchNew(IntMap<QString> communities)
{
    UserSetting &setting = CurrentUser::UserSettingInstance();
    QList<int> unknown = communities.keys();
    unknown.removeIf(
        [&](int id) { return setting.RSC_COMs.contains(id) || setting.COMsWithoutRights.contains(id); });
    setting.COMsWithoutRights += unknown;
    co_await fetchIn(unknown);
}
