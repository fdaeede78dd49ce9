#pragma once

#include "practice/Portal.h"
#include "practice/Records.h"
#include "practice/model/Buildings.h"

// The library of building components, for signed-in users.
class ComponentLibrary {
public:
    ComponentLibrary(Reception &reception, Tokens &tokens, const Portal &portal, const ServerTables &tables);

    Buildings buildings;
    void renew() { m_lists.clear(); } // call it after `buildings` changed

private:
    void answer(Visit &visit);
    void sendPicture(Visit &visit, const std::string &name);
    void fill();

    const Session m_session;
    std::map<std::string, Records> m_lists;
};
