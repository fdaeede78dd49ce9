/*
 * Plays the app's part against a practice company: it signs in, trades codes and refresh tokens
 * for access tokens, calls the back ends, and checks statuses, bodies and the notes the company
 * keeps about odd requests. The private helpers build each request from m_deployment, a parsed
 * copy of the company's settings that a test may alter to act as a wrong client. The last test
 * needs no requests over the network and asks Records directly.
 */
#include "Visitor.h"
#include "practice/PracticeCompany.h"

#include <QTest>
#include <QUrlQuery>

namespace json = boost::json;
using Pairs = std::vector<std::pair<std::string, std::string>>;

namespace {

const std::string sso = "/simplesaml/module.php/oauth2/";

// Joins pairs for an address or a form. Only the values are percent-encoded, so names must consist
// of characters that need no encoding.
std::string encoded(const Pairs &pairs)
{
    std::string text;
    for (const auto &[name, value] : pairs) {
        text += (text.empty() ? "" : "&") + name + '=' +
                QUrl::toPercentEncoding(QString::fromStdString(value)).toStdString();
    }
    return text;
}

} // namespace

// Sends the requests of the app to the practice company, and checks the responses.
class tst_Portal : public QObject {
    Q_OBJECT

private slots:
    // Qt Test calls this before each test function, so tokens, habits and notes don't carry over.
    // A test may also call it to get a new company and undo its changes to m_deployment.
    void init()
    {
        m_company = std::make_unique<PracticeCompany>();
        m_deployment = json::parse(m_company->deployment().toStdString()).as_object();
    }

    void aWholeSignIn()
    {
        // The same address serves the sign-in form and receives it. A wrong password gives 401,
        // and the right one redirects with 302 to the app's address, carrying the code and the
        // unchanged state.
        const std::string page = authorizePath();
        QVERIFY(get(page).body.find("林淑芬") != std::string::npos);
        const httplib::Response refused = post(page, {{"account", "lin.shufen"}, {"password", "1234"}});
        QCOMPARE(refused.status, 401);
        QVERIFY(refused.body.find("帳號或密碼不正確") != std::string::npos);
        const httplib::Response accepted = post(page, {{"account", "lin.shufen"}, {"password", "qingyan"}});
        QCOMPARE(accepted.status, 302);
        const QUrl target(QString::fromStdString(accepted.get_header_value("Location")));
        QCOMPARE(target.toString(QUrl::RemoveQuery).toStdString(), setting("redirect_uri"));
        QCOMPARE(QUrlQuery(target).queryItemValue("state").toStdString(), m_state);

        // With the cookie, no further sign-in is needed.
        const std::string cookie = accepted.get_header_value("Set-Cookie");
        QCOMPARE(get(page, {{"Cookie", cookie.substr(0, cookie.find(';'))}}).status, 302);

        // The code comes from the redirect itself, as it would in the app, rather than from
        // codeFor.
        const json::object tokens = body(exchange(QUrlQuery(target).queryItemValue("code")));
        const auto token = bearer(tokens);
        const json::object user = body(get("/building/api/v2/userinfo", token)).at("data").as_object();
        QVERIFY(user.at("account") == "lin.shufen" && user.at("user_id") == "7");
        const json::object building = body(get("/building/api/v2/userinfo/27", token)).at("data").as_object();
        QCOMPARE(building.at("softwares").as_array().size(), 3u);
        const json::object assets = body(get("/inventory/index.php?r=v1/login/api-login", token));
        QCOMPARE(assets.at("staff_names").as_object().begin()->key(), "0");
        const json::object repairs = body(post("/rsc/index.php?r=v1/login/api-login", {}, token));
        QVERIFY(repairs.at("account") == "lin.shufen");
        QCOMPARE(repairs.at("COMs").as_object().begin()->key(), "27");
        // This back end is called with the access token inside the user data, not with the one
        // from the sign-in.
        const json::object residents =
            body(get("/laravel-push/api/inhabitants/member?comid=15", bearer(user)));
        QVERIFY(residents.at("data").as_object().contains("5號2樓"));

        // The first five requests are left out: the page, two posted forms, the page with the
        // cookie, and the exchange of the code. The path of the last one lacks its query, so comid
        // is checked separately.
        QCOMPARE(m_company->paths().mid(5),
                 QStringList({"GET building/api/v2/userinfo", "GET building/api/v2/userinfo/27",
                              "GET inventory/index.php?r=v1/login/api-login",
                              "POST rsc/index.php?r=v1/login/api-login",
                              "GET laravel-push/api/inhabitants/member"}));
        QCOMPARE(m_company->requests().last().field("comid"), "15");
        // Each call waits for its response before the next begins, so there are never two requests
        // at once.
        QCOMPARE(m_company->mostAtOnce(), 1);
        QCOMPARE(m_company->notes(), QStringList());
    }

    void anAccountWithoutRights()
    {
        const auto token = bearer(body(exchange(m_company->codeFor("wu.jiawei"))));
        const json::object repairs = body(post("/rsc/index.php?r=v1/login/api-login", {}, token));
        // PHP writes an empty map as an empty array.
        QVERIFY(repairs.at("COMs") == json::array());
    }

    void refusals()
    {
        // Only the test's copy of the settings changes; the company still expects the real client.
        // An unknown client gets 401 in both places, whereas a wrong redirect address gets 401
        // from the page and 400 from the exchange.
        m_deployment["client_id"] = "another";
        QCOMPARE(get(authorizePath()).status, 401);
        QCOMPARE(exchange(m_company->codeFor("lin.shufen")).status, 401);
        init();
        m_deployment["redirect_uri"] = "https://elsewhere.example/";
        QCOMPARE(get(authorizePath()).status, 401);
        QCOMPARE(exchange(m_company->codeFor("lin.shufen")).status, 400);
        init();

        // Codes and refresh tokens work once. The second use of the code fails, as does a code
        // with an extra letter, and renewing makes the previous refresh token useless, so the rest
        // of the test continues with the renewed tokens.
        const QString code = m_company->codeFor("chen.zhihao");
        const json::object tokens = body(exchange(code));
        QCOMPARE(exchange(code).status, 400);
        QCOMPARE(exchange(code + "x").status, 400);
        const json::object renewed = body(renew(tokens));
        QCOMPARE(renew(tokens).status, 400);

        QCOMPARE(get("/building/api/v2/userinfo/15", bearer(renewed)).status, 404);
        QCOMPARE(get("/laravel-push/api/inhabitants/member?comid=27", bearer(renewed)).status, 401);
        // Expiry affects the access token at each of these back ends, but the refresh token still
        // works afterwards.
        m_company->expireTokens();
        for (const char *path : {"/building/api/v2/userinfo", "/inventory/index.php?r=v1/login/api-login",
                                 "/clib/v2/login/api-login"})
            QCOMPARE(get(path, bearer(renewed)).status, 401);
        QCOMPARE(renew(renewed).status, 200);
        QCOMPARE(m_company->notes(), QStringList());
    }

    void backEndsAskForASession()
    {
        // A token alone isn't enough for this back end. Its login turns the token into a session
        // cookie, and a request without a live session is redirected with 302, not refused with
        // 401.
        const auto token = bearer(body(exchange(m_company->codeFor("lin.shufen"))));
        const std::string path = "/clib/v2/filenames?filter[comid]=15&per-page=20&page=1";
        QCOMPARE(get(path).status, 302);
        const std::string cookie = get("/clib/v2/login/api-login", token).get_header_value("Set-Cookie");
        const httplib::Headers session{{"Cookie", cookie.substr(0, cookie.find(';'))}};
        QCOMPARE(get(path, session).body, "[]"); // community 15 has no model
        m_company->expireSessions();
        QCOMPARE(get(path, session).status, 302);
    }

    void habitsChangeTheResponses()
    {
        // With a lifetime of 0 seconds the access token has expired by its first use, hence the
        // 401 below. The length applies to codes as well as tokens.
        m_company->setHabits({.tokenSeconds = 0, .tokenLength = 400, .keepsRefreshToken = true});
        const QString code = m_company->codeFor("lin.shufen");
        QCOMPARE(code.size(), 400);
        const json::object tokens = body(exchange(code));
        QCOMPARE(tokens.at("access_token").as_string().size(), 400u);
        QCOMPARE(get("/building/api/v2/userinfo", bearer(tokens)).status, 401);
        // The response has no new refresh token because the old one stays valid. That is why the
        // same tokens can be renewed again further down.
        QVERIFY(!body(renew(tokens)).contains("refresh_token"));
        // One note comes from the exchange and one from the renewal: each posts a value of 400
        // characters, above the limit of 256, in a plain form.
        QCOMPARE(m_company->notes().size(), 2); // the company noted that long values need a multipart form

        // The fields not named here have their defaults again, so the next access token doesn't
        // expire at once. The repairs back end then answers for this account although the token
        // belongs to another.
        m_company->setHabits({.takesAllFor = "wang.meiling"});
        const json::object repairs =
            body(post("/rsc/index.php?r=v1/login/api-login", {}, bearer(body(renew(tokens)))));
        QVERIFY(repairs.at("account") == "wang.meiling");
    }

    void invalidRequestsAreNoted()
    {
        // The statuses don't matter here, only the notes and their order. The six requests cause
        // seven notes, since the last one both keeps the connection and asks for an unknown path.
        const std::string path = "/rsc/index.php?r=v1/login/api-login";
        const auto token = bearer(body(exchange(m_company->codeFor("lin.shufen"))));
        post(path, {{"comid", "27"}, {"company_id", "0"}}, token);
        // One character more than a plain form may hold.
        post(path, {{"comid", std::string(257, '1')}});
        client().Post(path, httplib::MultipartFormDataItems{{"comid", "27", "", ""}});
        // Both bytes are continuation bytes without a leading byte, which UTF-8 doesn't allow.
        client().Post(path, "comid=%A4%A4", "application/x-www-form-urlencoded");
        get("/building/api/v2/userinfo?id=7");
        get("/nowhere", {{"Connection", "keep-alive"}});
        const QString login = "POST rsc/index.php?r=v1/login/api-login: ";
        QCOMPARE(m_company->notes(),
                 QStringList({login + "the form has comid company_id in place of comid",
                              login + "a long value or a file outside of parts", login + "parts without need",
                              login + "comid isn't UTF-8",
                              "GET building/api/v2/userinfo: the address has id in place of none",
                              "GET nowhere: keeps the connection", "GET nowhere: there is nothing"}));
    }

    void pagesOfRecords()
    {
        json::array parts;
        for (int id = 0; id < 2500; ++id) {
            // The floors repeat as 0, 1, 2, so ids 2, 5, 8 and so on are on floor 2. The column
            // mesh is handed to Records by name below and appears only when a query expands it.
            parts.push_back({{"id", id}, {"floor", id % 3}, {"deleted_at", nullptr}, {"mesh", "…"}});
        }
        httplib::Response response;
        const Records records(parts, {"mesh"});
        const auto read = [&](const std::string &query) {
            // The response lives outside the lambda so that its headers can be checked after a
            // read, and is reset here so that nothing remains from the previous one. If the query
            // caused notes, they are returned in place of the body.
            response = {};
            httplib::Request request;
            Visit visit{request, response, SentForm::decode(query)};
            records.answer(visit);
            return visit.notes.isEmpty() ? response.body : visit.notes.join('\n').toStdString();
        };
        // 2500 records make two full pages of 1000 and a third of 500.
        const std::string last = "per-page=1000&page=3&fields=id";
        QCOMPARE(json::parse(read(last)).as_array().size(), 500u);
        QCOMPARE(response.get_header_value("X-Pagination-Page-Count"), "3");
        // Floors 1 and 2 remain, and the highest floor comes first, then the highest id. 2498 and
        // 2495 both leave a remainder of 2 when divided by 3. Page 0 gives the first records.
        QCOMPARE(
            read(
                "filter[deleted_at][NULL]=1&filter[floor][!=]=0&per-page=2&page=0&fields=id&sort=-floor,-id"),
            "[{\"id\":2498},{\"id\":2495}]");
        // Ids 7 and 9 match, and with one record per page the second page holds 9. The field list
        // would leave only the id; expand adds mesh to it.
        QCOMPARE(read("filter[id][in][]=7&filter[id][in][]=9&per-page=1&page=2&fields=id&expand=mesh"),
                 "[{\"id\":9,\"mesh\":\"…\"}]");
        QCOMPARE(read("filter[id]=-1&per-page=1&page=1"), "[]");
        // The order of the parameters counts too: the same two names the other way round are
        // noted.
        QCOMPARE(read("page=1&per-page=1"), "the address has page per-page in place of per-page page");
    }

private:
    std::string setting(std::string_view name) const
    {
        return json::value_to<std::string>(m_deployment.at(name));
    }

    // Each request gets a client of its own, so connections and cookies aren't shared between
    // requests. A test that needs a session passes its cookie along.
    Visitor client() const { return Visitor(QString::fromStdString(setting("portal"))); }

    httplib::Response get(const std::string &path, const httplib::Headers &headers = {}) const
    {
        // The result is dereferenced without a check, so the company must be running and must
        // answer.
        return *client().Get(path, headers);
    }

    httplib::Response post(const std::string &path, const Pairs &form,
                           const httplib::Headers &headers = {}) const
    {
        return *client().Post(path, headers, encoded(form), "application/x-www-form-urlencoded");
    }

    std::string authorizePath() const
    {
        return sso + "authorize.php?" +
               encoded({{"client_id", setting("client_id")},
                        {"response_type", "code"},
                        {"redirect_uri", setting("redirect_uri")},
                        {"state", m_state}});
    }

    // Adds the client's settings to either kind of grant. They are read from m_deployment at each
    // call, so a changed setting takes effect at once.
    httplib::Response tokens(const Pairs &given) const
    {
        Pairs form = given;
        for (const char *name : {"client_id", "client_secret", "redirect_uri"})
            form.emplace_back(name, setting(name));
        return post(sso + "access_token.php", form);
    }

    httplib::Response exchange(const QString &code) const
    {
        return tokens({{"code", code.toStdString()}, {"grant_type", "authorization_code"}});
    }

    // The given response must contain a refresh token, because at() throws without one. When the
    // company keeps refresh tokens, pass the response of the first exchange again.
    httplib::Response renew(const json::object &last) const
    {
        return tokens({{"refresh_token", json::value_to<std::string>(last.at("refresh_token"))},
                       {"grant_type", "refresh_token"}});
    }

    static json::object body(const httplib::Response &response)
    {
        return json::parse(response.body).as_object();
    }

    static httplib::Headers bearer(const json::object &holder)
    {
        return {{"Authorization", "Bearer " + json::value_to<std::string>(holder.at("access_token"))}};
    }

    std::unique_ptr<PracticeCompany> m_company;
    json::object m_deployment;
    const std::string m_state = std::string(64, 'a');
};

QTEST_GUILESS_MAIN(tst_Portal)
#include "tst_Portal.moc"
