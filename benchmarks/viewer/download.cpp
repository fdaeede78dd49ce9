// Downloading the model of a building with 20,000 parts and all of their details, against a plain client that
// downloads, parses and stores the same lists page by page.
#include "FirstModel.h"

#include <boost/json.hpp>
#include <sqlite3.h>

#include <set>

namespace {

namespace json = boost::json;

// The constructor signs in and prepares the database, and readAll() then follows the dependencies
// between the lists: files supply the filter for their materials and parts, parts supply the guids
// for the details, and the details supply the hashes of meshes and properties. All records pass
// through readPage(), which stores them in one table.
class PlainClient {
public:
    PlainClient() : m_client(FirstSync::portal())
    {
        sqlite3_open(m_folder.filePath("plain.sqlite").toUtf8().constData(), &m_database);
        // Records of all lists share this table, so its key has to name the list too; see
        // readPage(). It must exist before the insert statement can be prepared.
        run("pragma journal_mode = wal; pragma synchronous = normal; create table t(k primary key, v)");
        sqlite3_prepare_v2(m_database, "insert or replace into t values (?, ?)", -1, &m_insert, nullptr);
        const auto login =
            m_client.Get("/clib/v2/login/api-login",
                         {{"Authorization", "Bearer " + OAuthController::Token().access_token.toStdString()},
                          {"Connection", "close"}});
        const std::string cookie = login->get_header_value("Set-Cookie");
        // Only the text before the first semicolon goes back to the server, because the rest are
        // attributes for the client: "id=5; Path=/" becomes "id=5".
        m_headers = {{"Cookie", cookie.substr(0, cookie.find(';'))}, {"Connection", "close"}};
    }
    ~PlainClient()
    {
        // The statement has to go first, since sqlite3_close() refuses to close a connection that
        // still has one. The folder is a member and is therefore removed only after this body.
        sqlite3_finalize(m_insert);
        sqlite3_close(m_database);
    }

    void readAll()
    {
        // Ends with "&" because another filter is always appended directly.
        const std::string existing = "?filter[deleted_at][NULL]=1&";
        std::vector<std::string> guids;
        // A set, so that a picture that several materials name is downloaded once.
        std::set<std::string> pictures;
        const auto note = [&](const json::value &named) {
            for (const auto &[name, picture] : named.as_object())
                pictures.insert(text(picture));
        };
        for (const json::value &file : read("filenames" + existing + "filter[comid]=27", "guid")) {
            if (const json::value *plans = file.at("extra").as_object().if_contains("FloorTexture"))
                note(*plans);
            const std::string own = "filter[filename][%3D]=" + text(file.at("guid"));
            for (const json::value &material : read("materials" + existing + own, "guid"))
                note(material.at("extra").at("images"));
            // The two filters are opposites (%3D is an encoded "="), so the parts of a file are
            // read as two separate lists.
            for (const char *floorsOrParts :
                 {"&filter[category][%3D]=-2000240", "&filter[category][!%3D]=-2000240"}) {
                for (const json::value &part :
                     read("componets/minimal" + existing + own + floorsOrParts, "guid",
                          "&fields=category,bimid,floor,name,bestview,len"
                          "&sort=updated_at"))
                    guids.push_back(text(part.at("guid")));
            }
        }
        for (const std::string &picture : pictures) {
            const auto answer = m_client.Get("/clib/v2/textures/" + picture, m_headers);
            // Every picture goes to the same path, because nothing here reads them again and only
            // the time matters.
            WholeFile::write(m_folder.filePath("picture"), QByteArray::fromStdString(answer->body));
        }
        // One page is enough as long as a guid names one record, because readByKey() asks for at
        // most 100 keys at a time.
        const std::string details = "&per-page=100&page=1&expand=v2ComponentsExtra";
        // Parts can share meshes and properties, and the sets reduce these to one request for each
        // hash.
        std::set<std::string> meshes, properties;
        readByKey("componets" + existing, "guid", {guids.begin(), guids.end()}, details,
                  [&](const json::value &part) {
                      const json::value &extra = part.at("v2ComponentsExtra");
                      for (const json::value &hash : extra.at("propreties").as_array())
                          properties.insert(text(hash));
                      for (const json::value &group : extra.at("meshes").as_array()) {
                          for (const json::value &hash : group.at("Meshes").as_array())
                              meshes.insert(text(hash));
                      }
                  });
        readByKey("meshes?", "hash", meshes, "&per-page=1000&page=1", {});
        readByKey("properties?", "hash", properties, "&per-page=1000&page=1", {});
    }

private:
    static std::string text(const json::value &value) { return json::value_to<std::string>(value); }
    void run(const char *sql) { sqlite3_exec(m_database, sql, nullptr, nullptr, nullptr); }

    // Fetches one page, stores its records and returns them. `pages` receives the number of pages
    // from the header; without that header it becomes 0, which ends the loop in read() after this
    // page.
    json::array readPage(const std::string &list, const char *key, int *pages)
    {
        const auto answer = m_client.Get("/clib/v2/" + list, m_headers);
        *pages = std::atoi(answer->get_header_value("X-Pagination-Page-Count").c_str());
        json::array records = json::parse(answer->body).as_array();
        // One transaction for the page, as otherwise each insert would be committed separately.
        run("begin");
        for (const json::value &record : records) {
            // The key is the list up to its "?" and the record's own key, so
            // "meshes?per-page=1000" and the hash "ab" give "meshes?ab". A part therefore has
            // separate rows for its minimal and its detailed record.
            const std::string name = list.substr(0, list.find('?') + 1) + text(record.at(key)),
                              value = json::serialize(record);
            // SQLITE_STATIC means that SQLite doesn't copy the text, so both strings must live
            // until sqlite3_step() is done.
            sqlite3_bind_text(m_insert, 1, name.data(), int(name.size()), SQLITE_STATIC);
            sqlite3_bind_text(m_insert, 2, value.data(), int(value.size()), SQLITE_STATIC);
            sqlite3_step(m_insert);
            sqlite3_reset(m_insert);
        }
        run("commit");
        return records;
    }

    json::array read(const std::string &list, const char *key, const std::string &form = {})
    {
        json::array all;
        // `pages` starts at 1 to get the first request sent, and each answer then sets the real
        // number. If the header says 3, pages 1 to 3 are read.
        for (int page = 1, pages = 1; page <= pages; ++page) {
            for (json::value &record :
                 readPage(list + "&per-page=1000&page=" + std::to_string(page) + form, key, &pages))
                all.push_back(std::move(record));
        }
        return all;
    }

    // Requests the records with these keys in groups of 100: 250 values lead to requests for 100,
    // 100 and 50. An empty set sends nothing, and `look` may be empty if the records only need to
    // be stored.
    void readByKey(const std::string &list, const std::string &key, const std::set<std::string> &values,
                   const std::string &form, const std::function<void(const json::value &)> &look)
    {
        std::string filters;
        int count = 0, pages = 0;
        const auto send = [&] {
            // Drops the first "&", because `list` already ends with "?" or "&".
            for (const json::value &record : readPage(list + filters.substr(1) + form, key.c_str(), &pages)) {
                if (look)
                    look(record);
            }
            filters.clear();
            count = 0;
        };
        for (const std::string &value : values) {
            filters += "&filter[" + key + "][in][]=" + value;
            if (++count == 100)
                send();
        }
        // Sends the incomplete last group. Without the condition, substr(1) would throw on the
        // empty filters.
        if (count)
            send();
    }

    httplib::Client m_client;
    httplib::Headers m_headers;
    QTemporaryDir m_folder;
    sqlite3 *m_database = nullptr;
    sqlite3_stmt *m_insert = nullptr;
};

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    const FirstModel first(20'000);
    constexpr int rounds = 3;
    // Each round makes a new client, so its time includes the login and the creation of an empty
    // database.
    const double plain = timed([] { PlainClient().readAll(); }, rounds);
    return report("download", first.run(rounds), plain, 1.5);
}
