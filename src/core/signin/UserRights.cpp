#include "core/signin/UserRights.h"

#include "core/replies/J_ServerResponseBase_Convert.h"
#include "core/settings/MainSetting.h"
#include "core/signin/CurrentUser.h"
#include "core/signin/PortalToken.h"
#include "core/signin/UserSession.h"
#include "core/tools/Debug2.h"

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

TaskOf<UserRights::Fetched> UserRights::Fetch_softwares(J_User::J_buildings *building,
                                                        J_User::Softwares known, double silentSeconds)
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
    building->softwares = std::move(known);
    co_return response.reply->unanswered() ? Fetched::NoResponse : Fetched::No;
}

TaskOf<QList<int>> UserRights::fetchAll(J_User *user)
{
    const UserSession session;
    const bool isStored = CurrentUser::User().account == user->account;
    const QList<int> wereUnknown = CurrentUser::UserSettingInstance().COMsWithoutRights;
    QList<int> unknown;
    Fetched last = Fetched::Yes;
    for (J_User::J_buildings &building : *user->buildings) {
        if (session.isOver()) // the user has changed
            break;
        const int id = building.building_id;
        const J_User::J_buildings *stored = isStored ? CurrentUser::User().building(id) : nullptr;
        J_User::Softwares known = stored ? stored->softwares : building.softwares;
        if (last != Fetched::NoResponse)
            last = co_await Fetch_softwares(&building, std::move(known));
        else
            building.softwares = std::move(known);
        if (last != Fetched::Yes && (!stored || wereUnknown.contains(id)))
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

Task UserRights::fetchNew(IntMap<QString> communities)
{
    constexpr double patience = 6; // seconds; the synchronisation can do without these rights
    const UserSession session;
    UserSetting &setting = CurrentUser::UserSettingInstance();
    QList<int> unknown = communities.keys();
    unknown.removeIf(
        [&](int id) { return setting.RSC_COMs.contains(id) && !setting.COMsWithoutRights.contains(id); });
    setting.COMsWithoutRights = unknown;
    if (unknown.isEmpty())
        co_return;
    const Response response = co_await askForUser(patience);
    if (!response.isUser() || session.isOver())
        co_return;
    for (const int id : std::as_const(unknown)) {
        if (id == setting.COMID && CurrentUser::hasInput())
            continue; // the other module is open there
        // The portal may never list a community that a back end offers. It then has no rights to fetch.
        if (const J_User::J_buildings *listed = response.answer->data->building(id)) {
            J_User::J_buildings building = *listed;
            const Fetched fetched = co_await Fetch_softwares(&building, {}, patience);
            if (session.isOver() || fetched == Fetched::NoResponse)
                co_return;
            if (fetched == Fetched::No)
                continue;
            replaceBuilding(setting.User, building);
        }
        setting.COMsWithoutRights.removeOne(id);
    }
}
