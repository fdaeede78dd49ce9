/*
 * Holds the choices of a list's filter and turns them into SQL conditions. Offer() builds the
 * option cells, the sheet switches them on and off in place, and WHEREs() reads them. Options of
 * one group are alternatives, while the keyword, the classes and each group give separate
 * conditions. Selections are remembered by test, so they outlast a rebuild of the cells. After
 * AimAt(), DropAim() has to run before each read, so that the keyword of a finished jump
 * disappears.
 */
#include "shell/listpages/FilterData.h"

#include "core/texts/Translator.h"
#include "storage/queries/db_inter.h"
#include "storage/records/DB_Asset_Location.h"
#include "storage/records/DB_Asset_cat_item.h"
#include "storage/records/DB_Asset_cat_type.h"
#include "storage/records/DB_Eq_Category.h"

#include <QRegularExpression>
#include <QScopedValueRollback>

static SqlValue valueOf(const UISearchPicker::CellData &cell)
{
    // Offer() stores exactly an SqlValue in Data; with another type the cast would throw
    // std::bad_any_cast.
    return std::any_cast<const SqlValue &>(cell.Data);
}

QList<FilterData::Choice> FilterData::ChoicesOf(const QStringList &Values)
{
    QList<Choice> choices;
    for (const QString &value : Values)
        choices.append({value, value});
    return choices;
}

QList<FilterData::Group> FilterData::Places(const QString &Table)
{
    // The prefix includes its dot: "f." gives "f.buildno = ?".
    return {{"[[座落 棟別]]", Table + "buildno = ?", ChoicesOf(db_inter::Find_BuildingList())},
            {"[[座落 樓層]]", Table + "floor = ?", ChoicesOf(db_inter::Find_FloorList())},
            {"[[座落 區域]]", Table + "area = ?", ChoicesOf(db_inter::Find_AreaList())},
            {"[[座落 梯]]", Table + "stair = ?", ChoicesOf(db_inter::Find_StairList())},
            {"[[座落 位置]]", Table + "pos = ?", ChoicesOf(db_inter::Find_PositionList())}};
}

template<class Record>
static QList<FilterData::Choice> choicesOf(const db_inter::Table<Record> &rows, QString Record::*name,
                                           QString Record::*code)
{
    QList<FilterData::Choice> choices;
    // The row's key is the value that the test compares; the code only tells options of the same
    // name apart.
    for (const auto &[key, row] : rows)
        choices.append({(*row).*name, key, (*row).*code});
    return choices;
}

QList<FilterData::Group> FilterData::Catalogue(const QString &Test)
{
    using Type = DB_Asset_cat_type;
    using Item = DB_Asset_cat_item;
    using Location = DB_Asset_Location;
    // "f.%1 = ?" becomes "f.type_id = ?" here, so the test needs exactly one %1 for the column.
    return {{"[[類別]]", Test.arg("type_id"),
             choicesOf(db_inter::Asset_cat_type(), &Type::type_name, &Type::type_id)},
            {"[[項目]]", Test.arg("item_id"),
             choicesOf(db_inter::Asset_cat_item(), &Item::item_name, &Item::item_id)},
            {"[[儲位]]", Test.arg("location_no"),
             choicesOf(db_inter::Asset_Location(), &Location::storage_name, &Location::location_no)}};
}

FilterData::FilterData(const QStringList &KeywordTests, const QString &SystemTest)
    : ClassSystem(std::make_shared<UISearchPanel::ClassSystemMap>()), m_keywordTests(KeywordTests),
      m_systemTest(SystemTest)
{}

void FilterData::remember()
{
    for (const auto &[title, cells] : Filter) {
        // Stored by test, because titles change with the language. The set is replaced, so
        // deselected options are forgotten, while groups that aren't offered now keep their
        // earlier set.
        QSet<QString> &on = m_remembered[m_tests[title]] = {};
        for (const auto &cell : cells) {
            if (cell->IsOn)
                on.insert(valueOf(*cell).toString());
        }
    }
}

void FilterData::Offer(const QList<Group> &Groups)
{
    // Must come before the clearing, since it reads the old cells and their tests.
    remember();
    Filter.clear();
    m_tests.clear();
    for (const Group &group : Groups) {
        // Counts equal names within the group. Two options "A" with the codes 7 and 9 are shown as
        // "A (7)" and "A (9)"; a single one stays "A".
        QHash<QString, int> named;
        for (const Choice &choice : group.Choices)
            ++named[choice.Name];
        UISearchPicker::Cells cells;
        for (const Choice &choice : group.Choices) {
            const QString value = choice.Value.toString(), name = Translator::Translate(choice.Name);
            const QString code = choice.Code.isEmpty() ? value : choice.Code;
            cells.append(std::make_shared<UISearchPicker::CellData>(
                UISearchPicker::CellData{.Data = choice.Value,
                                         .IsOn = m_remembered[group.Test].contains(value),
                                         .Name = named[choice.Name] > 1 ? name + " (" + code + u')' : name}));
        }
        // Titles of the groups must differ after translation, because a second one would replace
        // the test of the first in m_tests.
        const QString title = Translator::Translate(group.Title);
        Filter.insert(title, cells);
        m_tests.insert(title, group.Test);
    }
    if (m_systemTest.isEmpty())
        return;
    // Categories that still exist keep their state, new ones begin unselected and removed ones
    // disappear. The contents are replaced rather than the pointer, because the sheet shares the
    // map.
    UISearchPanel::ClassSystemMap categories;
    for (const auto &category : db_inter::ClassGroup() + db_inter::SystemGroup())
        categories.insert(category->seq, ClassSystem->value(category->seq));
    *ClassSystem = categories;
}

void FilterData::Clear()
{
    Search({});
    // Otherwise the selections of groups that aren't offered now would return with a later
    // Offer().
    m_remembered.clear();
    for (const auto &[title, cells] : Filter) {
        for (const auto &cell : cells)
            cell->IsOn = false;
    }
    for (const int seq : ClassSystem->keys())
        ClassSystem->insert(seq, false);
}

void FilterData::ChooseOnly(const QString &Test, const SqlValue &Value)
{
    Clear();
    // With no cells left, remember() has nothing to store, so it can't overwrite the value set
    // below with an empty set.
    Filter.clear(); // rebuilt by the next Offer()
    m_remembered[Test] = {Value.toString()};
}

void FilterData::Search(const QString &Keyword)
{
    // The same keyword again keeps the jump: after AimAt(42), "42" is still aimed, while "4" ends
    // it.
    if (std::exchange(Filter_Keyword, Keyword) != Keyword)
        m_aim.clear();
}

void FilterData::AimAt(int Key)
{
    Filter_Keyword = m_aim = QString::number(Key);
    m_isAimNew = true;
}

bool FilterData::DropAim(bool isPending, const std::function<int(bool isPending)> &Count)
{
    if (!IsAimed())
        return false;
    // WHEREs() returns only the keyword's condition while `Count` runs. The old value comes back
    // at every return.
    const QScopedValueRollback alone(m_ignoresChoices, true);
    // Completed work is also shown once after the jump, even if the list begins with pending work.
    const bool showsDone = std::exchange(m_isAimNew, false) || !isPending;
    // Take a list of pending work and a record with 0 pending rows and 1 completed row. The first
    // read after the jump keeps the keyword, because m_isAimNew was set; the second no longer
    // counts completed rows and drops it.
    if (Count(true) > 0 || (showsDone && Count(false) > 0))
        return false;
    Search({});
    return true;
}

bool FilterData::RedDot() const
{
    const auto isOn = [](const auto &cell) { return cell->IsOn; };
    // The keyword of a jump counts too, but remembered selections of groups that aren't offered
    // don't, just as WHEREs() ignores them.
    return !Filter_Keyword.isEmpty() ||
           std::ranges::any_of(*ClassSystem, [](const auto &category) { return category.value; }) ||
           std::ranges::any_of(Filter,
                               [&](const auto &group) { return std::ranges::any_of(group.value, isOn); });
}

WhereString FilterData::ofKeyword() const
{
    static const QRegularExpression comma("[,，]");
    QList<WhereString> conditions;
    for (const QString &test : m_keywordTests) {
        // A filter used with AimAt() therefore needs a test without LIKE, or nothing is left to
        // find the record by.
        if (IsAimed() && test.contains("LIKE"))
            continue; // names and numbers of other records may contain the key
        // With the tests "seq = ?" and "name LIKE ?", the keyword "12,泵浦" gives four alternatives:
        // each part is compared with seq as it is, and with name as %12% and %泵浦%.
        for (const QString &part : Filter_Keyword.split(comma)) {
            const QString text = part.trimmed();
            conditions.append(WhereString(test, {test.contains("LIKE") ? u'%' + text + u'%' : text}));
        }
    }
    return db_inter::SQL_WhereString_OR(conditions);
}

// Selected classes include all their systems, unless systems are selected as well.
WhereString FilterData::ofSystems() const
{
    const auto choice = UISearchPanel::PackgeOnChanged({}, *ClassSystem, {});
    QList<int> systems = choice.Systems;
    // One selected system is enough to leave out all selected classes, including those to which it
    // doesn't belong.
    if (systems.isEmpty()) {
        for (const int seq : choice.Classes)
            systems += db_inter::KeysOf(db_inter::GetSysname(seq), &DB_Eq_Category::seq);
    }
    QList<WhereString> conditions;
    for (const int seq : std::as_const(systems))
        conditions.append(WhereString(m_systemTest, {seq}));
    return db_inter::SQL_WhereString_OR(conditions);
}

QList<WhereString> FilterData::WHEREs() const
{
    if (m_ignoresChoices)
        return {ofKeyword()};
    QList<WhereString> conditions;
    // An empty keyword would still be split into one empty part and add its tests, so it is left
    // out here.
    if (!Filter_Keyword.isEmpty())
        conditions.append(ofKeyword());
    conditions.append(ofSystems());
    for (const auto &[title, cells] : Filter) {
        QList<WhereString> any;
        for (const auto &cell : cells) {
            if (cell->IsOn)
                any.append(WhereString(m_tests[title], {valueOf(*cell)}));
        }
        conditions.append(db_inter::SQL_WhereString_OR(any));
    }
    // Groups without a selected option must not restrict the list, so their empty conditions are
    // removed.
    conditions.removeIf([](const WhereString &condition) { return condition.QueryString.isEmpty(); });
    return conditions;
}

QString FilterData::ToString() const
{
    QStringList texts;
    // Built anew from the current choices, so the log shows the conditions that the next read
    // gets.
    for (const WhereString &condition : WHEREs())
        texts.append(condition.ToString());
    return QString("WHEREs(%1)\n").arg(texts.size()) + texts.join('\n');
}
