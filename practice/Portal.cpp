/*
 * Signs members in and tells clients who they are and what they may use. A client sends the
 * browser to authorize(), which returns a short-lived code by redirect; giveTokens() exchanges the
 * code for an access and a refresh token. With the access token, describeUser() returns the
 * person's data and a further token of the kind "person", which listResidents() requires. Web
 * pages take another path: page() wraps their handlers so that visitor() checks the browser's
 * session first. The kinds of tokens are plain strings that must be the same where a token is
 * issued and where it is looked up.
 */
#include "practice/Portal.h"

#include "practice/Pages.h"

#include <QUrl>

#include <regex>

namespace json = boost::json;

namespace {

constexpr int month = 30 * 24 * 3600;

void refuse(Visit &visit, int status, const std::string &error) { visit.answer({{"error", error}}, status); }

// Builds an object with the room as the key, and under it the people of type 1 as inhabitants and
// those of other types as customers. Both arrays are present even if they are empty.
json::object residentsOf(const json::value &community)
{
    // People without a room are listed under asterisks.
    json::object homes{{"****", {{"inhabitant", json::array()}, {"customer", json::array()}}}};
    for (const json::value &home : community.at("homes").as_array()) {
        json::array inhabitants, customers;
        for (const json::value &person : home.at("people").as_array()) {
            const bool lives = person.at("type") == 1;
            (lives ? inhabitants : customers)
                .push_back({{"type", lives ? "inhabitant" : "customer"},
                            {"account", nullptr},
                            {"hid", home.at("hid")},
                            {"iintid", person.at("id")},
                            {"iname", person.at("iname")},
                            {"isex", person.at("isex")},
                            {"iemail", person.at("iemail")},
                            {"buildno", home.at("buildno")},
                            {"floor", home.at("floor")},
                            {"haddr_number", home.at("haddr_number")},
                            {"htype", home.at("htype")}});
        }
        // The room is the key, so of two homes with the same room, the later one replaces the
        // earlier one.
        homes[home.at("room").as_string()] = {{"inhabitant", inhabitants}, {"customer", customers}};
    }
    return homes;
}

} // namespace

Portal::Portal(Reception &reception, const Company &company, Tokens &tokens)
    : m_company(company), m_tokens(tokens), m_signInPage(company, tokens)
{
    const std::string authorizePath = "/simplesaml/module.php/oauth2/authorize.php";
    reception.get("/(?:main/)?", [this](Visit &visit) { showMain(visit); });
    reception.get(SignInPage::path, [this](Visit &visit) { signIn(visit); });
    reception.post(SignInPage::path, [this](Visit &visit) { signIn(visit); });
    reception.get(authorizePath, [this](Visit &visit) { authorize(visit); });
    reception.post(authorizePath, [this](Visit &visit) { authorize(visit); });
    reception.post("/simplesaml/module.php/oauth2/access_token.php",
                   [this](Visit &visit) { giveTokens(visit); });
    reception.get("/building/api/v2/userinfo(?:/(\\d+))?", [this](Visit &visit) { describeUser(visit); });
    reception.get("/laravel-push/api/inhabitants/member", [this](Visit &visit) { listResidents(visit); });
}

// The code is valid for 60 seconds. Its kind, "code", is also the name of the form field from
// which giveTokens() reads it.
std::string Portal::codeFor(const Company::Member &member) { return m_tokens.issue("code", member, 60); }

// A missing header, another scheme and a token of another kind all end in the same 401. The
// response is then complete, so callers must return at once when they get null.
const Company::Member *Portal::bearer(Visit &visit, std::string_view kind) const
{
    const std::string header = visit.request.get_header_value("Authorization");
    const std::string scheme = "Bearer ";
    const Company::Member *member =
        header.starts_with(scheme) ? m_tokens.holder(kind, header.substr(scheme.size())) : nullptr;
    if (!member)
        refuse(visit, 401, "invalid_token");
    return member;
}

const Company::Member *Portal::visitor(Visit &visit) const
{
    const Company::Member *member = m_signInPage.known(visit);
    // After a successful sign-in the browser is sent to the same address again, so the page itself
    // isn't shown in this response. That is why null is returned although somebody has just signed
    // in.
    if (!member && m_signInPage.ask(visit))
        visit.response.set_redirect(visit.request.target);
    return member;
}

void Portal::page(Reception &reception, const std::string &path, const Reception::Answer &answer) const
{
    // The handler keeps its own copy of `answer`, because it runs long after this call has
    // returned.
    const auto show = [this, answer](Visit &visit) {
        if (visitor(visit))
            answer(visit);
    };
    reception.get(path, show);
    reception.post(path, show);
}

void Portal::showMain(Visit &visit) const
{
    const Company::Member *member = m_signInPage.known(visit);
    // Only "/main/" demands a session. The root path shows the same page to strangers, with a
    // general greeting.
    if (!member && visit.request.path == "/main/")
        return visit.response.set_redirect(SignInPage::path);
    visit.page(
        Pages::fill("main.html", {{"greeting", member ? Pages::text(member->at("username")) + "，您好。"
                                                      : "從屋頂水塔到地下機房，每一棟樓都有人照看。"}}));
}

void Portal::signIn(Visit &visit) const
{
    if (m_signInPage.ask(visit))
        visit.response.set_redirect("/main/");
}

void Portal::authorize(Visit &visit)
{
    visit.expectQuery({"client_id", "response_type", "redirect_uri", "state"});
    // An unusual state is only noted. The request goes on, and the state is returned to the client
    // as it came.
    if (!std::regex_match(visit.asked("state"), std::regex("[0-9a-f]{64}")))
        visit.notes << "the state isn't 64 hexadecimal digits";
    // The client and its redirect address are checked before anything else is decided, so a code
    // goes only to the configured address. Errors are answered directly and not by a redirect.
    if (visit.asked("client_id") != m_company.client("id") ||
        visit.asked("redirect_uri") != m_company.client("redirect_uri"))
        return refuse(visit, 401, "invalid_client");
    if (visit.asked("response_type") != "code")
        return refuse(visit, 400, "unsupported_response_type");
    if (const Company::Member *member = m_signInPage.ask(visit)) {
        visit.response.set_redirect(
            m_company.client("redirect_uri") + "?code=" + codeFor(*member) +
            "&state=" + QUrl::toPercentEncoding(QString::fromStdString(visit.asked("state"))).toStdString());
    }
}

void Portal::giveTokens(Visit &visit)
{
    const bool renewal = visit.field("grant_type") == "refresh_token";
    // This one word names both the form field and the kind of token. With the grant type
    // "refresh_token", the field "refresh_token" is read and looked up under that kind; with
    // others, it is "code".
    const std::string given = renewal ? "refresh_token" : "code";
    visit.expectForm({given, "grant_type", "client_id", "client_secret", "redirect_uri"});
    if (visit.field("client_id") != m_company.client("id") ||
        visit.field("client_secret") != m_company.client("secret"))
        return refuse(visit, 401, "invalid_client");
    // `renewal` is false for unknown grant types too, so they are sorted out here.
    if (!renewal && visit.field("grant_type") != "authorization_code")
        return refuse(visit, 400, "unsupported_grant_type");
    const Company::Member *member = m_tokens.holder(given, visit.field(given));
    if (!member || visit.field("redirect_uri") != m_company.client("redirect_uri"))
        return refuse(visit, 400, "invalid_grant");

    const int seconds = m_company.habits.tokenSeconds;
    json::object tokens{{"token_type", "Bearer"},
                        {"expires_in", seconds},
                        {"access_token", m_tokens.issue("access", *member, seconds)}};
    // A code is spent in each case, so it works once. A refresh token is replaced by a new one
    // that lasts 30 days, unless the habit keeps the old one; then the response has no
    // "refresh_token" at all.
    if (!renewal || !m_company.habits.keepsRefreshToken) {
        m_tokens.spend(visit.field(given));
        tokens["refresh_token"] = m_tokens.issue("refresh_token", *member, month);
    }
    visit.answer(tokens);
}

void Portal::describeUser(Visit &visit) const
{
    visit.expectQuery({});
    const Company::Member *member = bearer(visit);
    if (!member)
        return;
    // The number in the path is optional. Without it the match is empty, and "0" stands for the
    // community when the modules are looked up.
    const std::string building = visit.request.matches[1];
    const std::string community = building.empty() ? "0" : building;
    // This is checked only if a building was named. A building where the member doesn't work gets
    // a 404 with an error body.
    if (!building.empty() && !Company::worksIn(*member, building))
        return visit.answer({{"result", "error"}, {"data", nullptr}}, 404);

    json::object user = m_company.person(*member);
    for (const char *name : {"user_id", "department_id", "position_id", "address"})
        user[name] = member->at(name);
    user["status"] = 1;
    user["created_at"] = "2024-03-04 09:12:40";
    user["deleted_at"] = nullptr;
    // This token lasts as long as an access token, but bearer() accepts it only where "person" is
    // asked for.
    user["access_token"] = m_tokens.issue("person", *member, m_company.habits.tokenSeconds);
    user["softwares"] = m_company.softwares(*member, community);
    json::array buildings;
    for (const json::value &each : m_company.list("communities")) {
        if (Company::worksIn(*member, each.at("building_id").as_string())) {
            // The modules of each building have a request of their own.
            buildings.push_back({{"company_id", each.at("company_id")},
                                 {"building_id", each.at("building_id")},
                                 {"building_name", each.at("building_name")},
                                 {"softwares", json::array()}});
        }
    }
    user["buildings"] = buildings;
    visit.answer({{"result", "success"}, {"data", user}});
}

void Portal::listResidents(Visit &visit) const
{
    visit.expectQuery({"comid"});
    const Company::Member *member = bearer(visit, "person");
    if (!member)
        return;
    for (const json::value &community : m_company.list("communities")) {
        // Both conditions are needed for an answer. An unknown community and one where the member
        // doesn't work lead to the same 403 after the loop.
        if (community.at("building_id").as_string() == visit.asked("comid") &&
            Company::worksIn(*member, visit.asked("comid")))
            return visit.answer({{"data", residentsOf(community)}});
    }
    refuse(visit, 403, "forbidden");
}
