#pragma once

#include "practice/BackEnd.h"

class ServerTables;
struct DB_Rsc_Post;
struct DB_Rsc_Validate;

// The web form for the acceptance or refusal of a repair: "validate/view", with an attachment.
class AcceptancePage {
public:
    AcceptancePage(BackEnd &repairs, const Company &company, ServerTables &tables);

private:
    void answer(Visit &visit, const Company::Member &member);
    bool isHalted(const DB_Rsc_Post &report, int company) const;
    void judge(const DB_Rsc_Validate &request, bool passes, const QString &note);

    const Company &m_company;
    ServerTables &m_tables;
};
