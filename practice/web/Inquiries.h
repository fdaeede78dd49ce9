#pragma once

#include "practice/Portal.h"

class ServerTables;
struct DB_Rsc_Post;

// The service that asks vendors for their prices. Anybody may read its summaries, people sign in for its
// pages.
class Inquiries {
public:
    Inquiries(Reception &reception, const Portal &portal, const Company &company, const ServerTables &tables);

private:
    boost::json::array answersTo(const DB_Rsc_Post &report) const;
    const DB_Rsc_Post *asked(Visit &visit) const; // null after it was refused
    void show(Visit &visit) const;

    const Company &m_company;
    const ServerTables &m_tables;
};
