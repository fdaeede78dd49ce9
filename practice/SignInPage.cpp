/*
 * Lets a browser sign in and tells the caller who it is. A GET request looks for a session, and
 * other methods check the posted account and password. If ask() returns null, show() has already
 * written the response, so the caller must not answer again.
 */
#include "practice/SignInPage.h"

#include "practice/Pages.h"

const std::string SignInPage::path = "/simplesaml/module.php/core/loginuserpass.php";

const Company::Member *SignInPage::ask(Visit &visit) const
{
    if (visit.request.method == "GET") {
        const Company::Member *member = known(visit);
        if (!member)
            show(visit, 200, {});
        return member;
    }
    const Company::Member *member = m_company.member(visit.field("account"));
    if (!member || m_company.all().at("password").as_string() != visit.field("password")) {
        show(visit, 401, "<p class=\"problem\">帳號或密碼不正確，請再試一次。</p>");
        return nullptr;
    }
    // The cookie is only added to the response; the caller still has to write the answer itself.
    m_session.open(visit, *member);
    return member;
}

// `problem` goes into the page as HTML, so it must be markup and not raw input.
void SignInPage::show(Visit &visit, int status, const QString &problem) const
{
    const QString password = Pages::text(m_company.all().at("password"));
    QString people;
    for (const Company::Member *member : m_company.members()) {
        // Each button posts the same two fields that ask() reads. One arg() call fills in all five
        // texts at once, so a "%1" within a name isn't replaced.
        people += QString("<form method=\"post\"><input type=\"hidden\" name=\"account\" value=\"%1\">"
                          "<input type=\"hidden\" name=\"password\" value=\"%2\">"
                          "<button><span><b>%3</b> %4<small>%5</small></span></button></form>")
                      .arg(Pages::text(member->at("account")), password, Pages::text(member->at("username")),
                           Pages::text(member->at("job")), Pages::text(member->at("hint")));
    }
    visit.page(Pages::fill("sign-in.html",
                           {{"problem", problem},
                            {"account", QString::fromStdString(visit.field("account")).toHtmlEscaped()},
                            {"password", password},
                            {"people", people}}),
               status);
}
