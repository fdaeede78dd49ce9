#pragma once

#include "practice/Portal.h"

class ServerTables;
struct DB_Rsc_Post;

// The service for quotations. Its summaries are public, its pages need a sign-in.
class Inquiries {
public:
    Inquiries(Reception &reception, const Portal &portal, const Company &company, const ServerTables &tables);

private:
    boost::json::array answersTo(const DB_Rsc_Post &report) const;
    const DB_Rsc_Post *asked(Visit &visit) const; // null after an error was sent
    void show(Visit &visit) const;

    const Company &m_company;
    const ServerTables &m_tables;
};
