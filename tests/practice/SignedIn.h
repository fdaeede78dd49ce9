/*
 * Signs in to a practice company over HTTP and then sends requests with the credentials it got.
 * The constructor trades a code for an access token, uses the token to log in at two back ends,
 * and keeps the token and both session cookies as headers. Later calls to get and post send those
 * headers, so an object is ready for use once it is constructed.
 */
#pragma once

#include "Visitor.h"
#include "practice/PracticeCompany.h"

#include <QUrl>

// A client that is signed in at the back ends of the practice company.
class SignedIn {
public:
    using Fields = std::vector<std::pair<std::string, std::string>>;

    SignedIn(PracticeCompany &company, const QString &account) : m_client(company.address())
    {
        const boost::json::value app = boost::json::parse(company.deployment().toStdString());
        Fields form{{"code", company.codeFor(account).toStdString()}, {"grant_type", "authorization_code"}};
        for (const char *name : {"client_id", "client_secret", "redirect_uri"})
            form.emplace_back(name, boost::json::value_to<std::string>(app.at(name)));
        const auto tokens = m_client.Post("/simplesaml/module.php/oauth2/access_token.php", encoded(form),
                                          "application/x-www-form-urlencoded");
        m_headers = {{"Authorization", "Bearer " + boost::json::value_to<std::string>(
                                                       boost::json::parse(tokens->body).at("access_token"))}};
        std::string cookies;
        // Both logins are sent before the loop body runs, so neither carries the other's cookie.
        for (const auto &login : {m_client.Get("/inventory/index.php?r=v1/login/api-login", m_headers),
                                  m_client.Post("/rsc/index.php?r=v1/login/api-login", m_headers)}) {
            // Only the part before the first semicolon goes back to the server; attributes such as
            // the path are cut off.
            const std::string cookie = login->get_header_value("Set-Cookie");
            cookies += cookie.substr(0, cookie.find(';')) + "; ";
        }
        m_headers.emplace("Cookie", cookies);
    }

    // The whole time is given in microseconds: 0.5 becomes 0 seconds and 500000 microseconds.
    void setPatience(double seconds) { m_client.set_read_timeout(0, time_t(seconds * 1e6)); }

    httplib::Result get(const std::string &path) { return m_client.Get(path, m_headers); }

    // Posts a form to a route like "rsc/v1/equipments/api-get-keys".
    httplib::Result post(std::string route, const Fields &fields, const httplib::MultipartFormData &file = {})
    {
        // Only the first slash is replaced, so the example becomes
        // rsc/index.php?r=v1/equipments/api-get-keys. A route without a slash makes replace throw.
        route.replace(route.find('/'), 1, "/index.php?r=");
        // The length counts UTF-16 units after decoding, not bytes. A value of 256 still goes in a
        // plain form; 257 or a named file needs parts, and the company notes a form of the wrong
        // kind.
        const bool parts = !file.name.empty() || std::ranges::any_of(fields, [](const auto &field) {
            return QString::fromStdString(field.second).size() > 256;
        });
        if (!parts)
            return m_client.Post('/' + route, m_headers, encoded(fields),
                                 "application/x-www-form-urlencoded");
        httplib::MultipartFormDataItems items;
        for (const auto &[name, value] : fields)
            items.push_back({name, value, "", ""});
        if (!file.name.empty())
            items.push_back(file);
        return m_client.Post('/' + route, m_headers, items);
    }

private:
    static std::string encoded(const Fields &fields)
    {
        // Each pair ends with an ampersand and the last one is chopped off, so there must be at
        // least one field.
        QByteArray text;
        for (const auto &[name, value] : fields) {
            text += QUrl::toPercentEncoding(QString::fromStdString(name)) + '=' +
                    QUrl::toPercentEncoding(QString::fromStdString(value)) + '&';
        }
        return text.chopped(1).toStdString();
    }

    Visitor m_client;
    httplib::Headers m_headers;
};
