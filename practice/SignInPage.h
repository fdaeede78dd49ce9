#pragma once

#include "practice/Session.h"

// The sign-in page for browsers.
class SignInPage {
public:
    static const std::string path;

    SignInPage(const Company &company, Tokens &tokens)
        : m_company(company), m_session(tokens, "SimpleSAMLSessionID", "/")
    {}

    const Company::Member *known(const Visit &visit) const { return m_session.known(visit); }

    // The member who has signed in. Null after the page was sent.
    const Company::Member *ask(Visit &visit) const;

private:
    void show(Visit &visit, int status, const QString &problem) const;

    const Company &m_company;
    const Session m_session;
};
