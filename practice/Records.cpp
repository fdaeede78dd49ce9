/*
 * Answers list queries from a constant JSON array. answer() checks the order of the query, find()
 * filters and sorts, and shown() reduces the records of one page to the wanted members. Results
 * are pointers into the array that m_all keeps alive, so they stay valid in both caches. The const
 * methods fill these caches without a lock, so calls on one object must not overlap.
 */
#include "practice/Records.h"

#include <regex>

namespace json = boost::json;

namespace {

// Gives a value the form it has in a query: the string "a" becomes a without quotes, the number 12
// becomes "12", and null becomes "null".
std::string plain(const json::value &value)
{
    return value.is_string() ? json::value_to<std::string>(value) : json::serialize(value);
}

// Skips empty names: "a,,b" gives two, and an empty list gives none.
std::vector<std::string> names(const std::string &list)
{
    std::vector<std::string> names;
    for (const QByteArray &name : QByteArray::fromStdString(list).split(','))
        if (!name.isEmpty())
            names.push_back(name.toStdString());
    return names;
}

// A missing member reads as null. The static value keeps the returned reference valid.
const json::value &member(const json::object &record, const std::string &name)
{
    static const json::value none;
    const json::value *found = record.if_contains(name);
    return found ? *found : none;
}

// "NULL" with the value 1 wants null, and with another value anything else. "!=" wants none of the
// values, and other conditions want one of them: 3 is listed in {3, 4}, so it fails "!=" and
// passes "in". There must be at least one value, which filtersOf() ensures.
template<class Filter> bool passes(const json::object &record, const Filter &filter)
{
    const json::value &value = member(record, filter.member);
    if (filter.condition == "NULL")
        return value.is_null() == (filter.values[0] == "1");
    const bool listed = std::ranges::count(filter.values, plain(value)) > 0;
    return listed != (filter.condition == "!=");
}

// Two numbers compare by value, so 9 comes before 10. As text, "10" comes before "9".
bool before(const json::value &a, const json::value &b)
{
    return a.is_number() && b.is_number() ? a.to_number<double>() < b.to_number<double>()
                                          : plain(a) < plain(b);
}

// Sorts by the last term first, as each stable sort keeps the order of equal records.
void sort(std::vector<const json::object *> &records, const std::vector<std::string> &terms)
{
    for (auto term = terms.rbegin(); term != terms.rend(); ++term) {
        const bool descending = term->starts_with('-');
        // The flag serves as the offset: "-date" loses one character, "date" none.
        const std::string name = term->substr(descending);
        std::ranges::stable_sort(records, [&](const json::object *a, const json::object *b) {
            // Descending order swaps the operands and doesn't reverse the result, so equal records
            // keep the order of the later terms.
            return descending ? before(member(*b, name), member(*a, name))
                              : before(member(*a, name), member(*b, name));
        });
    }
}

// Notes a difference unless the query has the documented order: filters and other fields, then the page and
// its size, and last the members and the sorting.
void checkOrder(Visit &visit)
{
    const std::vector<std::string> last{"per-page", "page", "fields", "expand", "sort"};
    std::vector<std::string> expected;
    for (const SentForm::Field &field : visit.query) {
        if (!std::ranges::count(last, field.name))
            expected.push_back(field.name);
    }
    for (const std::string &name : last) {
        // Both page fields are expected even if they are absent, so a query without them is noted.
        // The others are expected only if they have a value.
        if (name.ends_with("page") || !visit.asked(name).empty())
            expected.push_back(name);
    }
    visit.expectQuery(expected);
}

// Zero, text, negative and too large numbers all give the fallback. This also keeps the page size,
// a divisor in answer(), from being zero.
size_t number(const std::string &text, size_t otherwise)
{
    const size_t number = QString::fromStdString(text).toUInt();
    return number ? number : otherwise;
}

} // namespace

// Reads fields such as "filter[comid]", "filter[category][!=]", and "filter[guid][in][]" once for each value.
std::vector<Records::Filter> Records::filtersOf(const Visit &visit)
{
    static const std::regex form(R"(filter\[(\w+)\](?:\[([^\]]+)\](?:\[\])?)?)");
    std::vector<Filter> filters;
    for (const SentForm::Field &field : visit.query) {
        std::smatch match;
        if (!std::regex_match(field.name, match, form))
            continue;
        // Neighbouring fields with the same member and condition become one filter with several
        // values, of which one has to match. If another filter stands between them, they stay
        // separate and both have to pass.
        const bool more =
            !filters.empty() && filters.back().member == match[1] && filters.back().condition == match[2];
        if (!more)
            filters.push_back({match[1], match[2], {}});
        filters.back().values.push_back(field.value);
    }
    return filters;
}

Records &Records::always(std::set<std::string> members)
{
    m_always = std::move(members);
    return *this;
}

// There is room for one computed member; a second call replaces the first.
Records &Records::expand(std::string name, std::function<json::value(const json::object &)> make)
{
    m_expansion = std::move(name);
    m_expand = std::move(make);
    return *this;
}

// Returns the records whose keys an "in" filter lists, and removes this filter. Returns all records if there
// is none.
Records::Found Records::candidates(std::vector<Filter> &filters) const
{
    Found found;
    const auto keys = std::ranges::find(filters, "in", &Filter::condition);
    if (keys == filters.end()) {
        for (const json::value &record : *m_all)
            found.push_back(&record.as_object());
        return found;
    }
    // The index for a member is built on its first use. Records without this member are filed
    // under "null".
    auto &known = m_byKey[keys->member];
    if (known.empty()) {
        for (const json::value &record : *m_all)
            known.emplace(plain(member(record.as_object(), keys->member)), &record.as_object());
    }
    // The set drops repeated keys, which would otherwise return their records twice. Records now
    // follow the order of the keys, not that of the list.
    for (const std::string &key : std::set(keys->values.begin(), keys->values.end())) {
        const auto [first, last] = known.equal_range(key);
        for (auto entry = first; entry != last; ++entry)
            found.push_back(entry->second);
    }
    // Erased only here, as `keys` points into the vector. A second "in" filter stays and is
    // checked by passes().
    filters.erase(keys);
    return found;
}

Records::Found Records::find(const Visit &visit) const
{
    // The cache key leaves out the page and its size, so page 2 finds the result that page 1 has
    // stored.
    std::string query;
    for (const SentForm::Field &field : visit.query) {
        if (!field.name.ends_with("page"))
            query += field.name + '=' + field.value + '&';
    }
    if (const auto known = m_found.find(query); known != m_found.end())
        return known->second;
    std::vector<Filter> filters = filtersOf(visit);
    Found found = candidates(filters);
    std::erase_if(found, [&](const json::object *record) {
        return !std::ranges::all_of(filters, [&](const Filter &each) { return passes(*record, each); });
    });
    sort(found, names(visit.asked("sort")));
    constexpr size_t mostLists = 8; // lists that a client reads at the same time
    // Reached only for a new query: the ninth one empties the whole cache. Callers have their own
    // copies of the lists, so this doesn't affect them.
    if (m_found.size() == mostLists)
        m_found.clear();
    return m_found[query] = found;
}

void Records::answer(Visit &visit) const
{
    checkOrder(visit);
    const Found found = find(visit);

    const size_t size = number(visit.asked("per-page"), 20);
    // Rounds up: 41 records at 20 per page give 60 / 20 = 3 pages, and no records give 19 / 20 =
    // 0.
    const size_t pages = (found.size() + size - 1) / size;
    // A page past the end becomes the last one: 9 of 3 gives 3. An empty list gives page 1, which
    // keeps the subtraction below from wrapping around.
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
        // Extras depend on "expand" alone; naming them in "fields" has no effect. Other members
        // all appear if "fields" is empty.
        if (extra ? std::ranges::count(expand, name)
                  : fields.empty() || std::ranges::count(fields, name) || m_always.contains(name))
            shown[name] = value;
    }
    if (m_expand && std::ranges::count(expand, m_expansion))
        shown[m_expansion] = m_expand(record);
    return shown;
}
