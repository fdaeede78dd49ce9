/*
 * Answers queries about the approval of a report's expenses and shows it as a page, derived from
 * the report's row in ServerTables.
 */
#pragma once

#include "practice/Portal.h"

class ServerTables;
struct DB_Rsc_Post;

// The service for the approval of expenses.
class Approvals {
public:
    Approvals(Reception &reception, const Portal &portal, const Company &company, const ServerTables &tables);

private:
    void list(Visit &visit) const;
    void show(Visit &visit) const;
    boost::json::object documentOf(const DB_Rsc_Post &report) const;

    const Company &m_company;
    const ServerTables &m_tables;
};
