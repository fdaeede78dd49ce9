#include "practice/Records.h"

#include <regex>

namespace json = boost::json;

namespace {

struct Filter {
    std::string member;
    std::string condition;
    std::vector<std::string> values;
};

std::string text(const json::value &value)
{
    return value.is_string() ? json::value_to<std::string>(value) : json::serialize(value);
}

std::vector<std::string> names(const std::string &list)
{
    std::vector<std::string> names;
    for (const QByteArray &name : QByteArray::fromStdString(list).split(','))
        if (!name.isEmpty())
            names.push_back(name.toStdString());
    return names;
}

// "filter[guid][in][]" once for each value, "filter[comid]", "filter[category][!=]"
std::vector<Filter> filtersOf(const Visit &visit)
{
    static const std::regex form(R"(filter\[(\w+)\](?:\[([^\]]+)\](?:\[\])?)?)");
    std::vector<Filter> filters;
    for (const Form::Field &field : visit.query) {
        std::smatch match;
        if (!std::regex_match(field.name, match, form))
            continue;
        const bool more =
            !filters.empty() && filters.back().member == match[1] && filters.back().condition == match[2];
        if (!more)
            filters.push_back({match[1], match[2], {}});
        filters.back().values.push_back(field.value);
    }
    return filters;
}

const json::value &member(const json::object &record, const std::string &name)
{
    static const json::value none;
    const json::value *found = record.if_contains(name);
    return found ? *found : none;
}

bool passes(const json::object &record, const Filter &filter)
{
    const json::value &value = member(record, filter.member);
    if (filter.condition == "NULL")
        return value.is_null() == (filter.values[0] == "1");
    const bool listed = std::ranges::count(filter.values, text(value)) > 0;
    return listed != (filter.condition == "!=");
}

bool before(const json::value &a, const json::value &b)
{
    return a.is_number() && b.is_number() ? a.to_number<double>() < b.to_number<double>() : text(a) < text(b);
}

// The last term first: each later sort keeps the order of equals.
void sort(std::vector<const json::object *> &records, const std::vector<std::string> &terms)
{
    for (auto term = terms.rbegin(); term != terms.rend(); ++term) {
        const bool descending = term->starts_with('-');
        const std::string name = term->substr(descending);
        std::ranges::stable_sort(records, [&](const json::object *a, const json::object *b) {
            return descending ? before(member(*b, name), member(*a, name))
                              : before(member(*a, name), member(*b, name));
        });
    }
}

// What filters, sizes and the like are called, in the order that the app keeps to.
void checkOrder(Visit &visit)
{
    const std::vector<std::string> last{"per-page", "page", "fields", "expand", "sort"};
    std::vector<std::string> expected;
    for (const Form::Field &field : visit.query) {
        if (!std::ranges::count(last, field.name))
            expected.push_back(field.name);
    }
    for (const std::string &name : last) {
        if (name.ends_with("page") || !visit.asked(name).empty())
            expected.push_back(name);
    }
    visit.expectQuery(expected);
}

size_t number(const std::string &text, size_t otherwise)
{
    const size_t number = QString::fromStdString(text).toUInt();
    return number ? number : otherwise;
}

} // namespace

void Records::answer(Visit &visit) const
{
    checkOrder(visit);
    const std::vector<Filter> filters = filtersOf(visit);
    std::vector<const json::object *> found;
    for (const json::value &record : m_all) {
        if (std::ranges::all_of(filters,
                                [&](const Filter &each) { return passes(record.as_object(), each); }))
            found.push_back(&record.as_object());
    }
    sort(found, names(visit.asked("sort")));

    const size_t size = number(visit.asked("per-page"), 20);
    const size_t pages = (found.size() + size - 1) / size;
    const size_t page = std::min(number(visit.asked("page"), 1), std::max<size_t>(pages, 1));
    json::array records;
    for (size_t i = (page - 1) * size; i < std::min(page * size, found.size()); ++i)
        records.push_back(shown(*found[i], visit));
    visit.response.set_header("X-Pagination-Total-Count", std::to_string(found.size()));
    visit.response.set_header("X-Pagination-Page-Count", std::to_string(pages));
    visit.response.set_header("X-Pagination-Current-Page", std::to_string(page));
    visit.response.set_header("X-Pagination-Per-Page", std::to_string(size));
    visit.answer(records);
}

json::object Records::shown(const json::object &record, const Visit &visit) const
{
    const std::vector<std::string> fields = names(visit.asked("fields"));
    const std::vector<std::string> expand = names(visit.asked("expand"));
    json::object shown;
    for (const auto &[key, value] : record) {
        const std::string name = key;
        const bool extra = m_extras.contains(name);
        if (extra ? std::ranges::count(expand, name) : fields.empty() || std::ranges::count(fields, name))
            shown[name] = value;
    }
    return shown;
}
