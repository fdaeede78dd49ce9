// Writing 100,000 facilities with InsertOrReplace, against a plain loop with SQLite for the same inserts.
#include "Compare.h"
#include "storage/Facilities.h"

#include "storage/sqlite/TableMapping.h"

#include <cstring>

namespace {

// One parameter of the insert. Only the member that isText selects is bound.
struct Value {
    bool isText;
    int number;
    std::string text;
};

// The values are in the order of the record's fields, which fillPlainly() also uses as the order
// of the statement's parameters.
std::vector<Value> plainValues(const DB_Facility &facility)
{
    const std::string date = "2021-03-04 05:06:07";
    std::vector<Value> values;
    for (const FieldInfo &field : recordType<DB_Facility>().fields) {
        if (field.type->kind == ValueType::Text)
            values.push_back({true, 0, field.value<QString>(&facility).toStdString()});
        else if (field.type->kind == ValueType::Date)
            values.push_back({true, 0, date});
        else
            values.push_back({false, int(field.type->integer(field.at(&facility))), {}});
    }
    return values;
}

// Writes the rows of fill() without its classes: same table, indexes, statement, contents and
// transactions. Only the SQL text comes from TableMapping. Changes in describe() have to be
// repeated here, or the two times no longer stand for the same work.
void fillPlainly(const QString &path)
{
    const TableMapping &mapping = TableMapping::of(recordType<DB_Facility>());
    std::map<std::string, size_t> places;
    // Each name gets the number of names before it: 0, 1, 2 and so on. The seven positions are
    // looked up once before the loop, and at() throws if a field doesn't exist.
    for (const FieldInfo &field : mapping.type.fields)
        places.emplace(field.name.toStdString(), places.size());
    const auto place = [&](const char *name) { return places.at(name); };
    const size_t seqAt = place("seq"), nameAt = place("name"), floorAt = place("floor"),
                 remarkAt = place("remark"), monthAt = place("inv_month"), flagAt = place("inv_flag"),
                 uuidAt = place("UUID");
    std::vector<Value> values = plainValues(withEveryField<DB_Facility>());

    sqlite3 *database;
    sqlite3_open(path.toUtf8().constData(), &database);
    sqlite3_exec(database, "pragma journal_mode = wal; pragma synchronous = full", nullptr, nullptr, nullptr);
    sqlite3_exec(database, mapping.createTable.toUtf8().constData(), nullptr, nullptr, nullptr);
    for (const auto &[name, createIndex] : mapping.createIndexes)
        sqlite3_exec(database, createIndex.toUtf8().constData(), nullptr, nullptr, nullptr);
    sqlite3_stmt *insert;
    sqlite3_prepare_v2(database, mapping.insertOrReplace.toUtf8().constData(), -1, &insert, nullptr);
    for (int seq = 1; seq <= facilityCount; ++seq) {
        // Begins at rows 1, 755, 1509 and so on, each directly after a commit. The last
        // transaction starts at row 99,529 and has 472 rows.
        if (seq % 754 == 1)
            sqlite3_exec(database, "begin", nullptr, nullptr, nullptr);
        values[seqAt].number = seq;
        values[nameAt].text = "泵浦 " + std::to_string(seq * 7919LL % facilityCount);
        values[floorAt].text = std::to_string(seq % 40) + "F";
        values[remarkAt].text = std::to_string(seq * 104'729LL % facilityCount);
        values[monthAt].number = seq % 12 + 1;
        values[flagAt].number = seq / 12 % 2;
        values[uuidAt].text =
            "6c84fb90-12c4-11e1-840d-" + std::to_string(seq * 1'000'003LL % 999'999'999'989LL);
        int place = 0;
        for (const Value &value : values) {
            // SQLite counts parameters from 1, hence the increment before use. SQLITE_STATIC makes
            // no copy, so the texts must stay unchanged until the step below. They are next
            // modified after the reset.
            if (value.isText)
                sqlite3_bind_text(insert, ++place, value.text.data(), int(value.text.size()), SQLITE_STATIC);
            else
                sqlite3_bind_int(insert, ++place, value.number);
        }
        sqlite3_step(insert);
        // A statement that has been stepped accepts new values only after a reset.
        sqlite3_reset(insert);
        if (seq % 754 == 0 || seq == facilityCount)
            sqlite3_exec(database, "commit", nullptr, nullptr, nullptr);
    }
    sqlite3_finalize(insert);
    sqlite3_close(database);
}

} // namespace

int main()
{
    std::vector<double> ours, plain;
    for (int round = 0; round < 3; ++round) {
        // A new folder in each round, so both sides start with an empty database.
        const QTemporaryDir folder;
        plain.push_back(timed([&] { fillPlainly(folder.filePath("plain.sqlite")); }, 1));
        ours.push_back(timed(
            [&] {
                // Destroyed within the measured function, so closing counts, as it does in
                // fillPlainly().
                SQLiteConnection connection(folder.filePath("ours.sqlite"));
                fill(connection);
            },
            1));
    }
    // Compares the quickest rounds, which other work on the machine has disturbed least.
    return report("fill", *std::ranges::min_element(ours), *std::ranges::min_element(plain), 1.2);
}
