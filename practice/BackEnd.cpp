/*
 * Serves all routes of a module at one address, index.php, and chooses the handler by the query
 * field "r". answer() tries the pages first, which do without the module's session, then the
 * login, which opens that session for the bearer of a portal token. The remaining routes accept
 * only POST and need the session as well as the right to use the module in the requested
 * community. Pages added by page() remember browsers with a second cookie.
 */
#include "practice/BackEnd.h"

BackEnd::BackEnd(Reception &reception, const Company &company, Tokens &tokens, const Portal &portal,
                 const std::string &name, std::string loginMethod)
    : m_company(company), m_portal(portal), m_name(name),
      m_session(tokens, name + "-session", '/' + name + '/'),
      m_visit(tokens, name + "-visit", '/' + name + '/', "visit"), m_loginMethod(std::move(loginMethod))
{
    // The handlers keep `this`, so the object must stay in place while the reception can call
    // them.
    reception.get('/' + name + "/index.php", [this](Visit &visit) { answer(visit); });
    reception.post('/' + name + "/index.php", [this](Visit &visit) { answer(visit); });
}

void BackEnd::postWithToken(const std::string &route, Answer answer)
{
    post(route, [this, answer = std::move(answer)](Visit &visit, const Company::Member &member) {
        if (m_portal.bearer(visit))
            answer(visit, member);
    });
}

void BackEnd::page(const std::string &route, Answer answer)
{
    m_pages["GET " + route] = m_pages["POST " + route] = [this, answer = std::move(answer)](Visit &visit) {
        const Company::Member *member = m_visit.known(visit);
        // The portal is asked only if the cookie doesn't identify the browser; opening the visit
        // lets the cookie do so from then on.
        if (!member && (member = m_portal.visitor(visit)))
            m_visit.open(visit, *member);
        if (member)
            answer(visit, *member);
    };
}

boost::json::value BackEnd::map(const boost::json::object &entries)
{
    return entries.empty() ? boost::json::value(boost::json::array()) : boost::json::value(entries);
}

void BackEnd::answer(Visit &visit) const
{
    const auto page = m_pages.find(visit.request.method + ' ' + visit.asked("r"));
    if (page != m_pages.end())
        return page->second(visit);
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
    // This comes before the search for the route, so that without a session even an unknown route
    // leads to the sign-in page.
    const Company::Member *member = m_session.known(visit);
    if (!member)
        return visit.response.set_redirect(SignInPage::path);
    const auto found = m_answers.find(visit.asked("r"));
    if (found == m_answers.end() || visit.request.method != "POST")
        return visit.answerUnknown();
    if (!refuses(visit, *member))
        found->second(visit, *member);
}

// Gives true if it has already answered with 403. Unexpected company numbers and a second
// community are only noted and don't stop the request.
bool BackEnd::refuses(Visit &visit, const Company::Member &member) const
{
    const std::string community = visit.field("comid"), company = visit.field("company_id");
    const bool isWhole = community == "0"; // the company instead of a community
    // With community "0", an employee of company 5 has to send company_id "5"; with any other
    // community it is "0".
    if (company != (isWhole ? std::to_string(m_company.employerOf(member)) : "0"))
        visit.notes << "company_id is " + QString::fromStdString(company);
    for (const SentForm::Field &field : visit.form.fields) {
        if (field.name == "comid" && field.value != community)
            visit.notes << "two communities in one request";
    }
    if (m_company.uses(member, community, m_name))
        return false;
    visit.answer({{"status", "error"}, {"message", "forbidden"}}, 403);
    return true;
}
