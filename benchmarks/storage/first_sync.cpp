// Downloading 100,000 rows into an empty database, against a plain client that reads the same pages.
#include "FirstSync.h"

#include "storage/sync/SyncNames.h"

#include <boost/json.hpp>

namespace {

void readPlainly()
{
    httplib::Client client(FirstSync::portal());
    const httplib::Headers token{
        {"Authorization", "Bearer " + OAuthController::Token().access_token.toStdString()},
        {"Connection", "close"}};
    const auto login = client.Post("/rsc/index.php?r=v1/login/api-login", token);
    const std::string cookie = login->get_header_value("Set-Cookie");
    const httplib::Headers headers{{"Cookie", cookie.substr(0, cookie.find(';'))}, {"Connection", "close"}};
    for (const RecordType *type : DB_TableBase_rsc::Schemes()) {
        if (!SyncNames::isSynchronised(*type))
            continue;
        const int limit = std::clamp(2'097'152 / SyncNames::rowSize(*type), 100, 5000);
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
            total = std::atoi(body.c_str() + body.find(':') + 1); // "totalcount" comes first
        }
    }
}

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    FirstSync first(100'000);
    const double plain = timed(readPlainly, 3);
    return report("first_sync", first.run(), plain, 5);
}
