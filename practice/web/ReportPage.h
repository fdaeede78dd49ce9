#pragma once

#include "practice/BackEnd.h"

class ServerTables;
struct DB_Rsc_Post;

// A repair report in a browser: "rsc/view" for the management, which assigns vendors, asks them for prices
// and closes it, "rsc/view-task" for those who do the work.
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
