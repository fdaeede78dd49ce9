#include "practice/ComponentLibrary.h"

ComponentLibrary::ComponentLibrary(Reception &reception, Tokens &tokens, const Portal &portal)
    : m_session(tokens, "library-session", "/clib/")
{
    reception.get("/clib/v2/login/api-login", [this, &portal](Visit &visit) {
        visit.expectQuery({});
        if (const Company::Member *member = portal.bearer(visit)) {
            m_session.open(visit, *member);
            visit.answer({{"account", member->at("account")}});
        }
    });
    reception.get("/clib/v2/(.+)", [this](Visit &visit) { answer(visit); });
}

void ComponentLibrary::answer(Visit &visit) const
{
    if (!m_session.known(visit))
        return visit.response.set_redirect(SignInPage::path);
    const auto list = m_lists.find(visit.request.matches[1]);
    if (list == m_lists.end())
        return visit.answerUnknown();
    list->second.answer(visit);
}
