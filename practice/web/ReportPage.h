#pragma once

#include "practice/BackEnd.h"

class ServerTables;
struct DB_Rsc_Post;

// The web pages of a repair report: "rsc/view" for the management, which assigns vendors, requests quotations
// and closes the report, and "rsc/view-task" for the vendors.
class ReportPage {
public:
    ReportPage(BackEnd &repairs, const Company &company, ServerTables &tables);

private:
    void answer(Visit &visit, const Company::Member &member);
    void answerVendor(Visit &visit, const Company::Member &member) const;
    void act(Visit &visit, const DB_Rsc_Post &report);
    void assign(const DB_Rsc_Post &report, int contractor);
    QString html(const DB_Rsc_Post &report, bool manages) const;

    const Company &m_company;
    ServerTables &m_tables;
};
