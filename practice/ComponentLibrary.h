#pragma once

#include "practice/Portal.h"
#include "practice/Records.h"

// The library of building components. Who signed in there reads its lists.
class ComponentLibrary {
public:
    ComponentLibrary(Reception &reception, Tokens &tokens, const Portal &portal);

    void publish(const std::string &name, Records records)
    {
        m_lists.insert_or_assign(name, std::move(records));
    }

private:
    void answer(Visit &visit) const;

    const Session m_session;
    std::map<std::string, Records> m_lists;
};
