#pragma once

#include "AssetBackEnd.h"
#include "RepairBackEnd.h"

// A small property-management company that answers on loopback for as long as the object lives. It speaks as
// the real ones do, refuses what they refuse, and notes where a request departs from the written form.
class PracticeCompany : public WebServer {
public:
    explicit PracticeCompany(int port = 0);
    ~PracticeCompany() override { close(); }

    QByteArray deployment() const; // the file that the app is started with

    // What came so far.
    QList<SeenRequest> requests() const { return m_reception.requests(); }
    QStringList paths() const; // "POST rsc/index.php?r=v1/login/api-login"
    QStringList notes() const { return m_reception.notes(); }
    void forget() { m_reception.forget(); }

    // As if somebody had signed in on the page.
    QString codeFor(const QString &account);

    // Further faults: WebServer::misbehave().
    void expireTokens();                     // renewing them is still possible
    void expireSessions();                   // of the browser and at the back ends
    void setTokenSeconds(int seconds);       // how long the next access tokens are good
    void setTokenLength(int characters);     // of the next codes and tokens
    void keepRefreshToken(bool keep);        // a renewal brings no new one
    void takeAllFor(const QString &account); // the repair back end mixes people up

private:
    Reception m_reception;
    const Company m_company;
    Tokens m_tokens;
    Portal m_portal;
    AssetBackEnd m_assets;
    RepairBackEnd m_repairs;
};
