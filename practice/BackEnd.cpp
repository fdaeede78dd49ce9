#include "BackEnd.h"

BackEnd::BackEnd(Reception &reception, const Company &company, Tokens &tokens, const Portal &portal,
                 const std::string &name, std::string loginMethod)
    : m_company(company), m_portal(portal), m_session(tokens, name + "-session", '/' + name + '/'),
      m_loginMethod(std::move(loginMethod))
{
    reception.get('/' + name + "/index.php", [this](Visit &visit) { answer(visit); });
    reception.post('/' + name + "/index.php", [this](Visit &visit) { answer(visit); });
}

boost::json::value BackEnd::map(const boost::json::object &entries)
{
    return entries.empty() ? boost::json::value(boost::json::array()) : boost::json::value(entries);
}

void BackEnd::answer(Visit &visit) const
{
    visit.expectQuery({"r"});
    if (visit.asked("r") == "v1/login/api-login") {
        if (visit.request.method != m_loginMethod)
            return visit.answer({{"status", 405}}, 405);
        if (const Company::Member *member = m_portal.bearer(visit)) {
            m_session.open(visit, *member);
            visit.answer(login(visit, *member));
        }
        return;
    }
    if (!m_session.known(visit))
        return visit.response.set_redirect(SignInPage::path);
    visit.answerUnknown();
}
