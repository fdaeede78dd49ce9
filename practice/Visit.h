#pragma once

#include "practice/SentForm.h"

#include <boost/json.hpp>

#include <QStringList>

// One request, as the one who answers it sees it.
struct Visit {
    const httplib::Request &request;
    httplib::Response &response;
    std::vector<SentForm::Field> query = {}; // in its order
    SentForm form = {};
    QStringList notes = {}; // departures from the written form
    bool accepted = false;  // something that it brought is kept now

    std::string asked(std::string_view name) const; // in the query
    std::string field(std::string_view name) const; // in the form

    // Which fields come, in this order and no others.
    void expectQuery(const std::vector<std::string> &names);
    void expectForm(const std::vector<std::string> &names);

    void answer(const boost::json::value &json, int status = 200);
    void answerText(std::string json, int status = 200);
    void page(const QString &html, int status = 200);
    void answerUnknown(); // nothing is served there
};
