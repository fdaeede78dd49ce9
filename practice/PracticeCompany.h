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

// A small property-management company that answers on loopback for as long as the object lives. It speaks as
// real ones do, refuses what they refuse, and notes where a request departs from the written form.
class PracticeCompany : public WebServer {
public:
    // A clock that is given stands still: see ServerTables::fixClock().
    explicit PracticeCompany(int port = 0, const DateTime &clock = {});
    ~PracticeCompany() override;

    QByteArray deployment() const; // the file that the app is started with

    // What came so far.
    QList<SeenRequest> requests() const { return m_reception.requests(); }
    QStringList paths() const; // "POST rsc/index.php?r=v1/login/api-login"
    QStringList notes() const { return m_reception.notes(); }
    void forget() { m_reception.forget(); }

    // What the back ends keep: include "sync/ServerTables.h". While paused they answer nobody.
    ServerTables &tables() { return *m_tables; }
    const PhotoStore &photos() const { return m_photos; }
    PushServer &push() { return m_push; }
    auto pause() const { return m_reception.pause(); }

    // What others do meanwhile: called before each answer, also before each page of a table, on the server's
    // thread. It may change the tables.
    void beforeAnswers(std::function<void(const SeenRequest &)> hook)
    {
        m_reception.beforeAnswers(std::move(hook));
    }

    // For tests. What goes wrong on the way: WebServer::misbehave().
    void setHabits(const Habits &habits);
    void grow(int rows);                     // of the first community, by thousands if need be
    void growFacilities(int count);          // there
    QString codeFor(const QString &account); // as if somebody had signed in on the page
    void expireTokens();                     // those for renewals stay good
    void expireSessions();                   // of browsers and at the back ends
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
