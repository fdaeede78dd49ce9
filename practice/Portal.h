#pragma once

#include "practice/Reception.h"
#include "practice/SignInPage.h"

// The company's portal, for the sign-in, the user's data and their rights.
class Portal {
public:
    Portal(Reception &reception, const Company &company, Tokens &tokens);

    std::string codeFor(const Company::Member &member);

    // The member whose token the request has. Null after an error was sent.
    const Company::Member *bearer(Visit &visit, std::string_view kind = "access") const;

    // The member who opened a page in a browser. Null after a redirect to the sign-in or back was sent.
    const Company::Member *visitor(Visit &visit) const;
    // Adds a page for members, with a redirect to the sign-in if necessary.
    void page(Reception &reception, const std::string &path, const Reception::Answer &answer) const;

private:
    void showMain(Visit &visit) const;
    void signIn(Visit &visit) const;
    void authorize(Visit &visit);
    void giveTokens(Visit &visit);
    void describeUser(Visit &visit) const;
    void listResidents(Visit &visit) const;

    const Company &m_company;
    Tokens &m_tokens;
    SignInPage m_signInPage;
};
