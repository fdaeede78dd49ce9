#pragma once

#include "practice/SentForm.h"

#include <boost/json.hpp>

#include <QStringList>

// A request and its response, for handlers.
struct Visit {
    const httplib::Request &request;
    httplib::Response &response;
    std::vector<SentForm::Field> query = {}; // in the order of the address
    SentForm form = {};
    QStringList notes = {}; // differences from the documented form
    bool accepted = false;  // the server stored something from the request

    // The value of a field in the query or in the form. If it comes twice, the last one counts, as in PHP.
    std::string asked(std::string_view name) const;
    std::string field(std::string_view name) const;

    // Notes a difference unless the request has exactly these fields, without parts in this order.
    void expectQuery(const std::vector<std::string> &names);
    void expectForm(std::vector<std::string> names);

    void answer(const boost::json::value &json, int status = 200);
    void answerText(std::string json, int status = 200);
    // Pages and files behind a sign-in, which browsers must not store.
    void page(const QString &html, int status = 200);
    void file(const QString &name, const QByteArray &bytes, const std::string &type);
    void answerUnknown(); // responds that there is nothing at this address
};
