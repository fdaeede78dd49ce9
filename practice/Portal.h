#pragma once

#include "practice/Reception.h"
#include "practice/SignInPage.h"

// The company's portal: signs people in, and tells the app who they are and what they may do.
class Portal {
public:
    Portal(Reception &reception, const Company &company, Tokens &tokens);

    std::string codeFor(const Company::Member &member);

    // Who sent the request, by its token. Null after the refusal is written.
    const Company::Member *bearer(Visit &visit, std::string_view kind = "access") const;

    // Who looks at a page in a browser. Null after it was told to sign in, or to look again.
    const Company::Member *visitor(Visit &visit) const;
    // A page for them, which asks those to sign in who haven't.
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
