#pragma once

#include "practice/Visit.h"

#include <set>

// A list of records that is read over REST: filtered, sorted and in pages.
class Records {
public:
    // Members named in extras come only when they are asked for.
    explicit Records(boost::json::array all, std::set<std::string> extras = {})
        : m_all(std::move(all)), m_extras(std::move(extras))
    {}

    void answer(Visit &visit) const;

private:
    boost::json::object shown(const boost::json::object &record, const Visit &visit) const;

    boost::json::array m_all;
    std::set<std::string> m_extras;
};
