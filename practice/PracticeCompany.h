#pragma once

#include "platform/data/DateTime.h"
#include "practice/AssetBackEnd.h"
#include "practice/ComponentLibrary.h"
#include "practice/PushServer.h"
#include "practice/RepairBackEnd.h"
#include "practice/sync/PhotoApi.h"
#include "practice/sync/PhotoStore.h"
#include "practice/sync/ReportApi.h"
#include "practice/sync/SyncApi.h"
#include "practice/web/AcceptancePage.h"
#include "practice/web/Approvals.h"
#include "practice/web/Inquiries.h"
#include "practice/web/ReportPage.h"

// The servers of a small property-management company, on loopback. They respond and refuse as real servers
// do, and notes() lists where a request differs from the documented form.
class PracticeCompany : public WebServer {
public:
    // With a clock, the time of the servers is fixed: see ServerTables::fixClock().
    explicit PracticeCompany(int port = 0, const DateTime &clock = {});
    ~PracticeCompany() override;

    QByteArray deployment() const; // the deployment file for the app

    // All requests so far.
    QList<SeenRequest> requests() const { return m_reception.requests(); }
    QStringList paths() const; // "POST rsc/index.php?r=v1/login/api-login"
    QStringList notes() const { return m_reception.notes(); }
    void forget() { m_reception.forget(); }

    // The tables of the back ends: include "sync/ServerTables.h". Requests wait while pause() is held.
    ServerTables &tables() { return *m_tables; }
    const PhotoStore &photos() const { return m_photos; }
    PushServer &push() { return m_push; }
    auto pause() const { return m_reception.pause(); }

    // Simulates other users: the hook is called before each response, also before each page of a table, on
    // the server's thread. It may change the tables.
    void beforeAnswers(std::function<void(const SeenRequest &)> hook)
    {
        m_reception.beforeAnswers(std::move(hook));
    }

    // For tests. See WebServer::misbehave() for failing requests.
    void setHabits(const Habits &habits);
    // Takes these modules of a community away from a person, and gives them the others back.
    void withdraw(const QString &account, int community, const QStringList &modules);
    // Adds communities for everybody who works for the whole company, such as lin.shufen.
    void growCommunities(int count, int homes = 1);
    void grow(int rows);                     // adds rows to the first community
    void growFacilities(int count);          // in the first community
    QString codeFor(const QString &account); // the code that the portal returns after a sign-in
    void expireTokens();                     // refresh tokens stay valid
    void expireSessions();                   // at the portal and for requests; web pages know their visitors
    void changeBuildings(const std::function<void(Buildings &)> &change); // in the component library

private:
    Reception m_reception;
    Company m_company;
    Tokens m_tokens;
    Portal m_portal;
    AssetBackEnd m_assets;
    RepairBackEnd m_repairs;
    PushServer m_push;
    std::unique_ptr<ServerTables> m_tables;
    ComponentLibrary m_library;
    SyncApi m_assetSync;
    SyncApi m_repairSync;
    PhotoStore m_photos;
    PhotoApi m_photoApi;
    ReportApi m_reportApi;
    ReportPage m_reportPage;
    AcceptancePage m_acceptancePage;
    Inquiries m_inquiries;
    Approvals m_approvals;
};
