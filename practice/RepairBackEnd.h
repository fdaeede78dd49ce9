/*
 * Passes "rsc" and "POST" to the BackEnd base and overrides login(), whose reply lists
 * communities, staff and residents by room.
 */
#pragma once

#include "practice/BackEnd.h"

// The back end of repairs and after-sales.
class RepairBackEnd : public BackEnd {
public:
    RepairBackEnd(Reception &reception, const Company &company, Tokens &tokens, const Portal &portal)
        : BackEnd(reception, company, tokens, portal, "rsc", "POST")
    {}

protected:
    boost::json::object login(Visit &visit, const Company::Member &member) const override;
};
