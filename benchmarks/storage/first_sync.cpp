// Downloading 100,000 rows into an empty database, against a plain client that reads the same pages, and
// writes their rows with SQLite alone.
#include "FirstSync.h"

#include "platform/data/UUID.h"
#include "storage/sqlite/TableMapping.h"
#include "storage/sync/SyncNames.h"

#include <boost/json.hpp>

#include <sqlite3.h>

namespace {

// Takes several statements separated by semicolons, and ends the benchmark at the first error.
void run(sqlite3 *database, const QString &sql)
{
    if (sqlite3_exec(database, sql.toUtf8().constData(), nullptr, nullptr, nullptr) != SQLITE_OK)
        qFatal("%s", sqlite3_errmsg(database));
}

// The cells of a row are in the order of the columns, but lack the last one, the UUID.
void writePlainly(sqlite3 *database, const RecordType &type, const boost::json::value &page)
{
    // One transaction for each page. The statement is prepared anew for each, too.
    run(database, "begin");
    sqlite3_stmt *insert;
    sqlite3_prepare_v2(database, TableMapping::of(type).insertOrReplace.toUtf8().constData(), -1, &insert,
                       nullptr);
    for (const boost::json::value &row : page.at("values").as_array()) {
        int place = 0;
        for (const boost::json::value &cell : row.as_array()) {
            ++place;
            // The text is bound without a copy, which works because the page outlives the loop.
            // Numbers are bound as double, and SQLite stores a whole one as an integer in a column
            // with integer affinity. Anything else, such as true or null, becomes NULL.
            if (const auto *text = cell.if_string())
                sqlite3_bind_text(insert, place, text->data(), int(text->size()), SQLITE_STATIC);
            else if (cell.is_number())
                sqlite3_bind_double(insert, place, cell.to_number<double>());
            else
                sqlite3_bind_null(insert, place);
        }
        // A variable of its own, since its bytes must exist until the step has read them.
        const QByteArray uuid = newUUID().toUtf8();
        sqlite3_bind_text(insert, ++place, uuid.constData(), int(uuid.size()), SQLITE_STATIC);
        if (sqlite3_step(insert) != SQLITE_DONE)
            qFatal("%s", sqlite3_errmsg(database));
        sqlite3_reset(insert);
    }
    sqlite3_finalize(insert);
    run(database, "commit");
}

// Does the download step by step in a folder of its own, so the app's database is still empty when
// its turn comes. Needs the token and the portal that FirstSync has set up.
void syncPlainly()
{
    const QTemporaryDir folder;
    sqlite3 *database;
    sqlite3_open(folder.filePath("plain.sqlite").toUtf8().constData(), &database);
    run(database, "pragma journal_mode = wal; pragma synchronous = full");
    httplib::Client client(FirstSync::portal());
    const httplib::Headers token{
        {"Authorization", "Bearer " + OAuthController::Token().access_token.toStdString()},
        {"Connection", "close"}};
    const auto login = client.Post("/rsc/index.php?r=v1/login/api-login", token);
    const std::string cookie = login->get_header_value("Set-Cookie");
    // Only the part before the first semicolon goes back: "a=1; path=/" becomes "a=1". Without a
    // semicolon the whole text is kept.
    const httplib::Headers headers{{"Cookie", cookie.substr(0, cookie.find(';'))}, {"Connection", "close"}};
    for (const RecordType *type : DB_TableBase_rsc::Schemes()) {
        if (!SyncNames::isSynchronised(*type))
            continue;
        run(database, TableMapping::of(*type).createTable);
        // Aims at pages of 2 MB. Rows of 2,800 bytes give 748 per page, rows of 100 bytes would
        // give 20,971 and get 5000, and rows of 50,000 bytes would give 41 and get 100.
        const int limit = std::clamp(2'097'152 / SyncNames::rowSize(*type), 100, 5000);
        // The total starts with 1 so that page 0 is requested at all, and each answer then
        // replaces it. With 12,000 rows and a limit of 5000, pages 0 to 2 are read. An empty table
        // ends after its first page.
        for (int page = 0, total = 1; page * limit < total; ++page) {
            const QString community = type->marker<TableMarkers::NoComidFilter>() ? "" : "&comid=27";
            const QString since = SyncNames::changed(*type) ? "&sync_time=0001-01-01+00:00:00" : "";
            const QString form = "comid=27&company_id=0" + community +
                                 "&table=" + QUrl::toPercentEncoding(SyncNames::server(*type)) +
                                 "&page=" + QString::number(page) + "&limit=" + QString::number(limit) +
                                 "&compress=1" + since;
            const auto answer = client.Post("/rsc/index.php?r=v1/equipments/api-download", headers,
                                            form.toStdString(), "application/x-www-form-urlencoded");
            const std::string &body = answer->body;
            // atoi() starts after the first colon and stops at the comma, so this depends on the
            // total being the first member and a bare number.
            total = std::atoi(body.c_str() + body.find(':') + 1); // "totalcount" comes first
            writePlainly(database, *type, boost::json::parse(body));
        }
        // The indexes follow after all rows, as building them once takes less work than updating
        // them with each insert.
        for (const auto &[name, create] : TableMapping::of(*type).createIndexes)
            run(database, create);
    }
    sqlite3_close(database);
}

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    // Has to exist before syncPlainly() runs, which uses its company and its sign-in.
    FirstSync first(100'000);
    const double plain = timed(syncPlainly, 3);
    return report("first_sync", first.run(), plain, 2.5);
}
