/*
 * Sets up a BackEnd named "inventory" with a login by GET, and adds only the content of the
 * login's answer.
 */
#pragma once

#include "practice/BackEnd.h"

// The back end of asset management.
class AssetBackEnd : public BackEnd {
public:
    AssetBackEnd(Reception &reception, const Company &company, Tokens &tokens, const Portal &portal)
        : BackEnd(reception, company, tokens, portal, "inventory", "GET")
    {}

protected:
    boost::json::object login(Visit &visit, const Company::Member &member) const override;
};
