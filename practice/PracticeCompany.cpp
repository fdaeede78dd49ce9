/*
 * Assembles the portal, the back ends, the push server and the web pages into one local web
 * server, and lets tests steer it. The parts register their handlers with a shared reception and
 * work on the same company, tokens, tables and photos. Requests are handled on the server's
 * thread, so the methods that change this shared state hold a pause of the reception until they
 * return.
 */
#include "practice/PracticeCompany.h"

#include "practice/Pages.h"
#include "practice/sample/SampleData.h"
#include "practice/sync/ServerTables.h"

// Members are initialized in the order of their declaration in the class, and later ones take
// references to earlier ones. The tables, for example, must exist before the library, which
// dereferences their pointer. Keep this in mind when moving a declaration.
PracticeCompany::PracticeCompany(int port, const DateTime &clock)
    : WebServer(port), m_reception(*this), m_tokens(m_company), m_portal(m_reception, m_company, m_tokens),
      m_assets(m_reception, m_company, m_tokens, m_portal),
      m_repairs(m_reception, m_company, m_tokens, m_portal), m_push(m_reception, m_company),
      m_tables(std::make_unique<ServerTables>()), m_library(m_reception, m_tokens, m_portal, *m_tables),
      m_assetSync(m_assets, *m_tables, SyncApi::Assets), m_repairSync(m_repairs, *m_tables, SyncApi::Repairs),
      m_photoApi(m_company, m_reception, m_repairs, m_assets, *m_tables, m_photos),
      m_reportApi(m_repairs, *m_tables, m_photos), m_reportPage(m_repairs, m_company, *m_tables),
      m_acceptancePage(m_repairs, m_company, *m_tables),
      m_inquiries(m_reception, m_portal, m_company, *m_tables),
      m_approvals(m_reception, m_portal, m_company, *m_tables)
{
    m_company.address = address().toStdString();
    m_tables->fixClock(clock);
    SampleData::fill(m_company, *m_tables, m_photos);
    SampleData::writeMessages(*m_tables, m_push);
    Get("/platform.css", [](const auto &, auto &response) {
        response.set_header("Cache-Control", "no-store");
        response.set_content(Pages::fill("web/platform.css", {}).toStdString(), "text/css");
    });
    // This comes after all handlers are registered, and the server opens last, so that no request
    // meets half-filled tables.
    m_reception.refuseOthers();
    open();
}

PracticeCompany::~PracticeCompany()
{
    close();
} // stop the server before members that its handlers use are destroyed

QByteArray PracticeCompany::deployment() const
{
    // "push/" is appended directly, so the address has to end with a slash.
    const boost::json::object file{{"portal", address().toStdString()},
                                   {"client_id", m_company.client("id")},
                                   {"client_secret", m_company.client("secret")},
                                   {"redirect_uri", m_company.client("redirect_uri")},
                                   {"push_server", address().toStdString() + "push/"},
                                   {"push_token", m_company.client("push_token")}};
    return QByteArray::fromStdString(boost::json::serialize(file));
}

QStringList PracticeCompany::paths() const
{
    QStringList paths;
    for (const SeenRequest &request : requests())
        paths << request.method + ' ' + request.path;
    return paths;
}

void PracticeCompany::setHabits(const Habits &habits)
{
    // The habits are held in three places. The pause keeps a request from seeing new ones in one
    // place and old ones in another.
    const auto pause = m_reception.pause();
    m_company.habits = habits;
    m_reception.takeHalfForms(habits.takesHalfForms);
    m_tables->setHabits(habits);
}

void PracticeCompany::withdraw(const QString &account, int community, const QStringList &modules)
{
    const auto pause = m_reception.pause();
    auto &withdrawn = m_company.withdrawn[{account.toStdString(), std::to_string(community)}];
    // The new list replaces the previous one instead of adding to it, so an empty list gives all
    // modules back.
    withdrawn.clear();
    for (const QString &module : modules)
        withdrawn.push_back(module.toStdString());
}

void PracticeCompany::grow(int rows)
{
    const auto pause = m_reception.pause();
    SampleData::grow(*m_tables, rows);
}

void PracticeCompany::growFacilities(int count)
{
    const auto pause = m_reception.pause();
    SampleData::growFacilities(*m_tables, count);
}

void PracticeCompany::growCommunities(int count, int homes)
{
    const auto pause = m_reception.pause();
    m_company.grow(count, homes);
}

QString PracticeCompany::codeFor(const QString &account)
{
    const auto pause = m_reception.pause();
    // The account must exist, because the member is dereferenced without a check.
    return QString::fromStdString(m_portal.codeFor(*m_company.member(account.toStdString())));
}

void PracticeCompany::expireTokens()
{
    const auto pause = m_reception.pause();
    // Both kinds that bearer() looks up expire, so such requests get a 401 until the client renews
    // its tokens.
    m_tokens.expire("access");
    m_tokens.expire("person");
}

void PracticeCompany::expireSessions()
{
    const auto pause = m_reception.pause();
    m_tokens.expire("session");
}

void PracticeCompany::changeBuildings(const std::function<void(Buildings &)> &change)
{
    const auto pause = m_reception.pause();
    change(m_library.buildings);
    // The lists were built from the old model. They are dropped within the same pause, so no
    // request can get them after the change.
    m_library.renew();
}
