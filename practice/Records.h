#pragma once

#include "practice/Visit.h"

#include <functional>
#include <set>
#include <unordered_map>

// A list of records for a REST service, with filters, sorting and pages.
class Records {
public:
    using All = std::shared_ptr<const boost::json::array>;

    // The members in `extras` are only included on request.
    explicit Records(boost::json::array all, std::set<std::string> extras = {})
        : Records(std::make_shared<const boost::json::array>(std::move(all)))
    {
        m_extras = std::move(extras);
    }
    explicit Records(All all) : m_all(std::move(all)) {}

    Records &always(std::set<std::string> members); // members that are always included
    // Adds a member that is computed on request.
    Records &expand(std::string name, std::function<boost::json::value(const boost::json::object &)> make);

    void answer(Visit &visit) const;

private:
    struct Filter {
        std::string member;
        std::string condition;
        std::vector<std::string> values;
    };
    using Found = std::vector<const boost::json::object *>;

    static std::vector<Filter> filtersOf(const Visit &visit);
    Found find(const Visit &visit) const;
    Found candidates(std::vector<Filter> &filters) const;
    boost::json::object shown(const boost::json::object &record, const Visit &visit) const;

    All m_all;
    std::set<std::string> m_extras;
    std::set<std::string> m_always;
    std::string m_expansion;
    std::function<boost::json::value(const boost::json::object &)> m_expand;
    // Caches of earlier results, for their next pages, and of records by key.
    mutable std::map<std::string, Found> m_found;
    mutable std::map<std::string, std::unordered_multimap<std::string, const boost::json::object *>> m_byKey;
};
